#include <set>
#include <typeindex>

#include "game/missions/MissionTaskKinds.h"
#include "tests/game/missions/MissionPlayer.h"
#include "tests/game/missions/MissionsInTheCity.h"

namespace game {
namespace {

// A mission for each kind of task, as the written ones have it, but done with one success.
std::vector<std::shared_ptr<const MissionData>> OneOfEachKind() {
	std::vector<std::shared_ptr<const MissionData>> missions;
	std::set<std::type_index> known;
	for (const auto& written : engine::Content::Load<MissionList>("Missions").missions) {
		for (const MissionStage& stage : written->stages) {
			const auto task = CopyOf(*stage.tasks.front());
			if (!known.insert(typeid(*task)).second) continue;
			task->threshold = 1;
			if (auto* hold = dynamic_cast<HitTaskTimer*>(task.get())) hold->TimeLimit = 3;
			if (auto* score = dynamic_cast<MissionTaskScore*>(task.get())) score->timer.timerThreshold = 3;
			if (auto* car = dynamic_cast<PurchaseCarTask*>(task.get())) car->carName = "Hatchback";
			auto mission = std::make_shared<MissionData>(*written);
			mission->stages = {{{task}}};
			mission->missionTimer = 0;
			missions.push_back(mission);
		}
	}
	return missions;
}

// In handfuls, so that several can be played at once.
class PlayedMissions : public MissionsInTheCity, public testing::WithParamInterface<int> {
protected:
	static constexpr int Handfuls = 6;

	PlayedMissions() {
		// The gift of the day lies over the city.
		for (const char* button : {"claimDay", "tapToContinue"}) {
			device->Wait(3);
			device->Tap(button);
		}
		device->Wait(2);
	}
};

// Takes minutes, and some kinds are lost now and then, as by anybody: for whoever works on missions.
TEST_P(PlayedMissions, DISABLED_OfEveryKindCanBeWonByPlayingThem) {
	const auto all = OneOfEachKind();
	EXPECT_EQ(all.size(), boost::mp11::mp_size<engine::JsonKinds<MissionTask>::List>::value);
	MissionPlayer player([this](double seconds) { device->Wait(seconds); });
	for (std::size_t i = static_cast<std::size_t>(GetParam()); i < all.size(); i += Handfuls) {
		SCOPED_TRACE(all[i]->missionName);
		Player().energy = 30;
		MissionsInitializer::Instance->LoadAndInitialize(all[i]);
		device->Wait(1);
		ASSERT_FALSE(Running().empty());
		const engine::Ref<Mission> mission = Running().front();
		EXPECT_TRUE(player.Win(*mission, 60));
		if (mission && !mission->IsOver()) mission->Abandon();
		device->Wait(0.5);
	}
}

INSTANTIATE_TEST_SUITE_P(InTheCity, PlayedMissions, testing::Range(0, 6));

}  // namespace
}  // namespace game
