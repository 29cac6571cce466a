#pragma once

#include "engine/scene/Component.h"

namespace engine {
class ParticleEffect;
}

namespace game {

// Clears an effect away once its last particle is gone.
class ParticlesAutoDestroy : public engine::Component {
protected:
	void Started() override;
	void Frame() override;

private:
	engine::Ref<engine::ParticleEffect> ps;
	bool hide = false;  // instead of destroying it
	BOOST_DESCRIBE_CLASS(ParticlesAutoDestroy, (engine::Component), (), (), (hide))
};

}  // namespace game
