#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/npc/mood/Stat.h"

namespace game {

class Stats;

// Knows who is within its trigger and can fall into a mood.
class StatsEffectZone : public engine::Component {
protected:
	void TriggerEntered(engine::Collider& other) override;
	void TriggerLeft(engine::Collider& other) override;

private:
	Stat statToEffect = Stat::Dance;
	std::vector<engine::Ref<Stats>> _affected;
	BOOST_DESCRIBE_CLASS(StatsEffectZone, (engine::Component), (), (), (statToEffect))
};

}  // namespace game
