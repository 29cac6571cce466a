#pragma once

#include "engine/scene/Component.h"

namespace game {

class PlayerControllor;

// Water that one can wade through: there are ripples round the player's feet.
class WaterRipplesEffect : public engine::Component {
protected:
	void TriggerEntered(engine::Collider& other) override;
	void TriggerLeft(engine::Collider& other) override;
	void Destroyed() override;

private:
	void Ripple(bool on) const;

	engine::Ref<PlayerControllor> playerController;
	int overlapCount = 0;  // parts of the player that are in the water
	BOOST_DESCRIBE_CLASS(WaterRipplesEffect, (engine::Component), (), (), ())
};

}  // namespace game
