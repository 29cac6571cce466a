#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace game {

class Throwable;

// Shows where its thing has hurt somebody.
class ThrowableHit : public engine::Component {
protected:
	void Enabled() override;
	void Disabled() override;

private:
	void SpawnHitEffect(const glm::vec3& position);

	engine::Ref<Throwable> throwable;
	engine::Asset<engine::Template> vfx;
	BOOST_DESCRIBE_CLASS(ThrowableHit, (engine::Component), (), (), (vfx))
};

}  // namespace game
