#pragma once

#include "engine/base/Colour.h"
#include "engine/scene/Component.h"

namespace engine {
class ParticleEffect;
}

namespace game {

// The looks of an arrow that leads the player: its sparkle and its colour.
class NavigationArrow : public engine::Component {
public:
	void EnableAnim();
	void DisableAnim();
	void ColorArrows(const engine::Colour& colour);

protected:
	void Started() override;

private:
	engine::Ref<engine::ParticleEffect> _particleSystem;
	BOOST_DESCRIBE_CLASS(NavigationArrow, (engine::Component), (EnableAnim, DisableAnim, ColorArrows), (), ())
};

}  // namespace game
