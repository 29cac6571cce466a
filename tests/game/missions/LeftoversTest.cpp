/*
 * Plays two hundred generated missions and checks that none leaves anything in the city. A census
 * of mission objects is taken once before the first round, and each round must come back to it. A
 * round loads a mission, pushes it to its last stage, fails it there, loads the same data again
 * and abandons it. The census comes after both runs, so it covers what the failure left as well as
 * the abandoning. The waits between the steps let the game act on one before the next.
 */
#include "engine/base/Random.h"
#include "engine/render/MeshRenderer.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/city/ChaseStartPoint.h"
#include "game/missions/city/FindMissionTarget.h"
#include "game/missions/city/MissionObjectDestroy.h"
#include "game/missions/city/MissionTargetLocation.h"
#include "game/missions/city/MissionThing.h"
#include "game/missions/city/NpcChase.h"
#include "game/missions/city/ThrowableDetector.h"
#include "game/missions/offers/RandomMissionGenerator.h"
#include "game/missions/screens/MissionCardData.h"
#include "game/missions/tasks/MissionTaskScore.h"
#include "game/npc/crowd/LocationManager.h"
#include "game/npc/crowd/NPCEventSpawn.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/player/controls/Controls.h"
#include "game/ui/navigation/NavigationManager.h"
#include "tests/game/missions/MissionsInTheCity.h"

namespace game {
namespace {

// What only missions put into the city. The player is far from all of it, so that it may go at once.
struct Leftovers {
	std::size_t targets, things, zones, runners, starts, waiting, groups, props, people, missions;
	bool arrow, card;

	static Leftovers Now() {
		auto& world = engine::World::Current();
		// Empty entries in the list of people are passed over; the others count by their id or by
		// the name of their object.
		const auto isOwn = [](const auto& npc) {
			return npc && (npc->Life().npcId.starts_with("R_") || npc->Owner().Name().starts_with("Mission"));
		};
		const auto isPutThere = [](const NPCSlot* slot) { return slot->slotOccupiedObject; };
		const auto* card = world.Find<MissionCardData>(true);
		// The values go in by position, in the order of the fields. Ten of them are counts of the
		// same type, so two swapped ones would still compile.
		return {world.FindAll<MissionTargetLocation>(true).size(),
				world.FindAll<MissionThing>(true).size(),
				world.FindAll<ThrowableDetector>(true).size(),
				world.FindAll<NpcChase>(true).size(),
				world.FindAll<ChaseStartPoint>(true).size(),
				world.FindAll<MissionObjectDestroy>(true).size(),
				world.FindAll<NPCEventSpawn>(true).size(),
				static_cast<std::size_t>(std::ranges::count_if(world.FindAll<NPCSlot>(true), isPutThere)),
				static_cast<std::size_t>(std::ranges::count_if(NpcsManager::Instance()->Npcs(), isOwn)),
				MissionsInitializer::Instance->initializedMissions.size(),
				NavigationManager::Instance->Guides(NavigationManager::Goal::Mission),
				card && card->Owner().IsActive()};
	}
	// Compares field by field, so a new field joins the check by itself, but Now() has to fill it
	// and the output below has to print it.
	bool operator==(const Leftovers&) const = default;
};

std::ostream& operator<<(std::ostream& out, const Leftovers& left) {
	return out << left.targets << " targets, " << left.things << " things, " << left.zones << " zones, " << left.runners
			   << " runners, " << left.starts << " starts, " << left.waiting << " that wait to go, " << left.groups
			   << " groups, " << left.props << " props in people's places, " << left.people << " people, "
			   << left.missions << " missions, arrow " << left.arrow << ", card " << left.card;
}

// As if the player had done what there is to do, up to the last stage.
void GoToLastStage(Mission& mission) {
	// With three stages this finishes stages 0 and 1 and stops with stage 2 still open, for the
	// test to fail.
	while (mission.currentStage + 1 < static_cast<int>(mission.stages.size())) {
		const int stage = mission.currentStage;
		const auto task = mission.Stage().tasks.front();
		if (dynamic_cast<const MissionTaskScore*>(task.get())) {
			MissionScoreTimer::OfTheCard()->OnTimerFinished();
		} else {
			task->progress = task->threshold;
			task->OnTaskProgressChanged(&mission, task.get());
		}
		// A stage that doesn't move on would keep the loop going for ever.
		ASSERT_GT(mission.currentStage, stage) << task->des;
	}
}

// Each is lost at its end, tried again and given up.
TEST_F(MissionsInTheCity, MadeByChanceLeaveNothingBehind) {
	const auto& list = engine::Content::Load<MissionList>("Missions");
	const RandomMissionGenerator generator(list.randomMissionData);
	DataContainer::SkipAds = true;  // every third mission would wait for one
	const Leftovers before = Leftovers::Now();
	MissionsInitializer& missions = *MissionsInitializer::Instance;
	constexpr int Missions = 200;
	for (int i = 0; i < Missions; ++i) {
		// Levels run from 1 to 30 and start again: round 29 plays at level 30, round 30 at level
		// 1.
		Player().playerLevel = 1 + i % 30;
		const std::shared_ptr<const MissionData> data = generator.GenerateMission({});
		SCOPED_TRACE(fmt::format("{} ({})", data->missionName, i));
		Player().energy = 30;
		missions.LoadAndInitialize(data);
		device->Wait(0.3);
		ASSERT_EQ(Running().size(), 1u);
		// A fatal assertion in the helper only leaves the helper; this wrapper ends the test as
		// well.
		ASSERT_NO_FATAL_FAILURE(GoToLastStage(*Running().front()));
		device->Wait(0.3);
		ASSERT_EQ(Running().size(), 1u);
		Running().front()->Fail(MissionFailReason::ObjectiveFailed);
		DialogMenuMaster::Instance->CloseDialog();
		device->Frames(2);
		missions.LoadFailedMission(data);
		device->Wait(0.3);
		ASSERT_EQ(Running().size(), 1u);
		Running().front()->Abandon();
		device->Wait(0.4);
		ASSERT_EQ(Leftovers::Now(), before);
		// The census says nothing of the controls, so they are checked apart.
		ASSERT_EQ(Controls::Current().Steers(), Controls::Seat::OnFoot);
	}
}

}  // namespace
}  // namespace game
