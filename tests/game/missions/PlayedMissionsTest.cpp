#include <set>
#include <typeindex>

#include "game/core/kinds/ICity.h"
#include "game/missions/MissionTaskKinds.h"
#include "game/missions/MissionUtilities.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/city/MissionTargetLocation.h"
#include "game/ui/navigation/NavigationManager.h"
#include "tests/game/missions/MissionPlayer.h"
#include "tests/game/missions/MissionsInTheCity.h"

namespace game {
namespace {

using Written = std::shared_ptr<const MissionData>;

const MissionList& List() {
	return engine::Content::Load<MissionList>("Missions");
}

// A mission for each kind of task, as the written ones have it, but done with one success.
MissionList::Missions OneOfEachKind() {
	MissionList::Missions missions;
	std::set<std::type_index> known;
	MissionList::Missions all = List().missions;
	std::ranges::copy(List().randomMissionData.missionsToRandomize, std::back_inserter(all));
	for (const auto& written : all) {
		for (const MissionStage& stage : written->stages) {
			const auto task = CopyOf(*stage.tasks.front());
			if (!known.insert(typeid(*task)).second) continue;
			task->threshold = 1;
			if (auto* hold = dynamic_cast<HitTaskTimer*>(task.get())) hold->TimeLimit = 3;
			if (auto* score = dynamic_cast<MissionTaskScore*>(task.get())) score->timer.timerThreshold = 3;
			if (auto* car = dynamic_cast<PurchaseCarTask*>(task.get())) car->carName = "Hatchback";  // costs nothing
			auto mission = std::make_shared<MissionData>(*written);
			mission->stages = {{{task}}};
			mission->missionTimer = 0;
			missions.push_back(mission);
		}
	}
	return missions;
}

class PlayedMissions : public MissionsInTheCity {
protected:
	PlayedMissions() {
		TakeDailyGift();
		DataContainer::SkipAds = true;  // every third mission would wait for one
		MissionsHandler::MissionEnded.Add(&listener, [this](Mission*, float) { isWon_ = true; });
	}
	void Begin(const Written& mission) {
		isWon_ = false;
		Player().energy = 30;
		Player().playerLevel = std::max(1, mission->requiredLevel);
		MissionsInitializer::Instance->LoadAndInitialize(mission);
		Pass(1);
	}
	// Takes it at the very place to which it leads in the end.
	void BeginAtItsGoal(const Written& mission) {
		Begin(mission);
		if (Running().empty()) return;
		const auto& goal = Running().front()->Stage().tasks.front()->missionTargetLocation;
		const std::optional<glm::vec3> place = goal ? std::optional(goal->Owner().Position()) : std::nullopt;
		Running().front()->Abandon();
		Pass(1);
		if (place) {
			ICity::Current->ShouldTeleportPlayer = true;
			ICity::Current->TeleportPlayer(NavigationManager::Instance->InCity(*place));
			Pass(1);
		}
		Begin(mission);
	}
	bool Win() {
		if (Running().empty()) return isWon_;  // at once
		const engine::Ref<Mission> mission = Running().front();
		const bool won = player.Win(*mission);
		if (mission && !mission->IsOver()) mission->Abandon();
		Pass(0.5);
		return won;
	}
	bool TryAgain() {
		const bool offered = device->Tap("pay");
		Pass(1);
		return offered;
	}
	// With half the frames of a good device.
	void Pass(double time) {
		for (double end = seconds + time; seconds < end; seconds += 1.0 / 30) device->world.Step(1.0 / 30);
	}
	double seconds = 0;
	bool isWon_ = false;
	MissionPlayer player{[this](double time) { Pass(time); }};
};

// In handfuls, so that several can be played at once.
class PlayedKinds : public PlayedMissions, public testing::WithParamInterface<int> {};

// From anywhere: the arrow is all that the player goes by.
TEST_P(PlayedKinds, CanBeWonByFollowingTheArrow) {
	const auto all = OneOfEachKind();
	EXPECT_EQ(all.size(), boost::mp11::mp_size<engine::JsonKinds<MissionTask>::List>::value);
	for (std::size_t i = static_cast<std::size_t>(GetParam()); i < all.size(); i += 4) {
		BeginAtItsGoal(all[i]);
		// Nobody wins everything at the first try.
		EXPECT_TRUE(Win() || (TryAgain() && Win())) << all[i]->missionName;
	}
}

INSTANTIATE_TEST_SUITE_P(Handful, PlayedKinds, testing::Range(0, 4));

// Somebody who can't keep their hands to themselves, and then can.
TEST_F(PlayedMissions, ThatAreLostTellWhyAndCanBeWonAtTheNextTry) {
	Begin(Named("NiceForOnce_Name"));
	player.StrikeSomebody();
	EXPECT_TRUE(Running().empty());
	EXPECT_EQ(device->TextOf("title"), "You did what this mission forbids");
	ASSERT_TRUE(TryAgain());
	EXPECT_TRUE(Win());
}

// Takes many minutes: for whoever writes missions.
class PlayedAsWritten : public PlayedMissions, public testing::WithParamInterface<int> {};

TEST_P(PlayedAsWritten, DISABLED_CanBeWon) {
	MissionList::Missions all = List().missions;
	all.insert(all.end(), List().tutorialMissions.begin(), List().tutorialMissions.end());
	const auto index = static_cast<std::size_t>(GetParam());
	if (index >= all.size()) GTEST_SKIP();
	// Old enough, and rich enough, for all that is on sale.
	constexpr int Money = 10000, Experience = 20000;
	server.GetDatabase().Do("UPDATE accounts SET MN = ?, XP = ?", Money, Experience);
	Player().SetMoney(Money);
	Player().playerLevel = 30;
	if (!MissionUtilities::CanBeOffered(*all[index])) {  // without a car
		Begin(Named("FirstWheels_Name"));
		ASSERT_TRUE(Win());
	}
	ASSERT_TRUE(MissionUtilities::CanBeOffered(*all[index])) << all[index]->missionName;
	Begin(all[index]);
	const bool won = Win() || (TryAgain() && Win());
	fmt::print("{} {} in {:.0f} s\n", all[index]->missionName, won ? "won" : "LOST", seconds);
	EXPECT_TRUE(won) << all[index]->missionName;
}

INSTANTIATE_TEST_SUITE_P(Mission, PlayedAsWritten, testing::Range(0, 60));

}  // namespace
}  // namespace game
