#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace game {

// Shows an effect each time its trigger comes down to the ground.
class HitGroundEffect : public engine::Component {
protected:
	void TriggerEntered(engine::Collider& other) override;
	void TriggerLeft(engine::Collider& other) override;

private:
	engine::Asset<engine::Template> hitParticle;
	bool hitGround = false;
	BOOST_DESCRIBE_CLASS(HitGroundEffect, (engine::Component), (), (), (hitParticle))
};

}  // namespace game
