/*
 * Adds two optional sources of trouble to the inherited count: an aggro effect on the player for
 * the task's area, and leave for the task's own people to attack. Begin keeps the effect it
 * started in effectData, and End hands that same one back.
 */
#include "game/missions/tasks/HitTask.h"

#include "game/missions/Mission.h"
#include "game/missions/offers/TaskRandomizer.h"
#include "game/npc/mood/NpcAggro.h"
#include "game/npc/mood/PlayerEffector.h"

namespace game {

void HitTask::Begin() {
	CountPeopleTask::Begin();
	if (isAggroEffectRequired) effectData = PlayerEffector::BeginOnPlayer({EffectType::Aggro, area, true});
	if (!isNpcAggroBehavior) return;
	for (const TaskNpcData& wanted : taskNpcData) {
		const auto npc = mission->missionNpcsDictionary.find(wanted.npcId);
		// An id that the mission doesn't know, or whose person is gone, is passed over; the others
		// still get their leave.
		if (npc != mission->missionNpcsDictionary.end() && npc->second) NpcAggro::Of(*npc->second).CanAttack();
	}
}

void HitTask::End() {
	CountPeopleTask::End();
	PlayerEffector::EndOnPlayer(effectData);
}

void HitTask::RandomizeTask(TaskRandomizer& random) {
	des = "RandomHitTaskDesc";
	area = random.GenerateRandomArea();
	threshold = engine::Random::Range(3, 11);
	random.GenerateRandomTimer(*this, 60, 181, false);
}

}  // namespace game
