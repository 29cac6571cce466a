#pragma once

#include "engine/scene/Component.h"
#include "game/npc/mood/Stat.h"

namespace game {

// Whoever comes into its trigger is a good deal nearer to a mood, or falls into it at once.
class BurstEffect : public engine::Component {
protected:
	void TriggerEntered(engine::Collider& other) override;

private:
	Stat statToEffect = Stat::Dance;
	float minEffect = 0.5f;
	float maxEffect = 1;
	float Duration = 5;  // seconds
	BOOST_DESCRIBE_CLASS(BurstEffect, (engine::Component), (), (), (statToEffect, minEffect, maxEffect, Duration))
};

}  // namespace game
