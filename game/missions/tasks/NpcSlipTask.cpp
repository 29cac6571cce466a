/*
 * Counts slips in groups: progress is added once enough people have slipped within one window,
 * which opens with the first of them.
 */
#include "game/missions/tasks/NpcSlipTask.h"

#include "engine/base/Clock.h"
#include "game/missions/offers/TaskRandomizer.h"

namespace game {

void NpcSlipTask::CheckMissionRequirement(const EventData& event) {
	if (!Handle(*this, event, isUnique)) return;
	const double now = engine::Clock::Now();
	// The window doesn't slide. With npcToSlip 2 and timeWindow 1, slips at 5.0 and 5.8 count; at
	// 5.0 and 6.2 the second only opens a new window.
	if (npcSlipped == 0 || now - time > timeWindow) {
		npcSlipped = 0;
		time = now;
	}
	if (++npcSlipped >= npcToSlip) AddProgress();
}

void NpcSlipTask::RandomizeTask(TaskRandomizer& random) {
	des = "RandomSlipTask";
	// Where people walk past, and what makes them slip is at hand.
	static constexpr std::array Places{Area::Any, Area::PlayerHouse, Area::ToolsStore};
	area = engine::Random::Pick(Places);
	threshold = engine::Random::Range(3, 9);
	random.GenerateRandomTimer(*this, 120, 241, true);
	TimeLimit += TaskRandomizer::TheWayToTheTool;
}

}  // namespace game
