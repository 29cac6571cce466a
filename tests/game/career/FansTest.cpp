/*
 * Follows the crowds of fans in the park from a newcomer who has none to a known player who is
 * paid for pictures with them. The studio is grown through its real upgrades until crowds appear,
 * then missions are started and ended to see the crowds go and come back. At last each picture is
 * taken by walking up to a crowd and finishing the photo game by hand.
 */
#include "game/career/MeetAndGreetFeature.h"
#include "game/career/studio/Studio.h"
#include "game/economy/daily/DailyRewardMenu.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionList.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/screens/MiniGameSelfi.h"
#include "game/missions/screens/MissionHUD.h"
#include "game/npc/events/GeneralNPCEventSpawn.h"
#include "game/player/GenericInteractable.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "tests/game/world/TheCity.h"

namespace game {
namespace {

class FansInThePark : public TheCity {
protected:
	std::vector<GeneralNPCEventSpawn*> Crowds() {
		return MeetAndGreetFeature::Instance->Owner().GetAllInChildren<GeneralNPCEventSpawn>();
	}
	// Until the team has brought fans to the park, by appointment too.
	void GrowStudio() {
		// The backend keeps its own count of the money, so both sides are given it. With the
		// player's copy alone the upgrades would not be covered there.
		server.GetDatabase().Do("UPDATE accounts SET MN = 10000");
		Player().IncreaseMoney(10000);
		Studio& studio = *Studio::instance;
		while (studio.StudioData().meetAndGreetLevel < 2) {
			// One success is enough for a round, and the next kind is tried only when the one
			// before it was turned down. If none succeeds the assertion leaves the loop, which
			// would otherwise never end.
			const bool grown = Await(studio.LevelUpTeam()) == UpgradeStatus::Success ||
							   Await(studio.AddEditor()) == UpgradeStatus::Success ||
							   Await(studio.UpgradeStudio()) == UpgradeStatus::Success;
			ASSERT_TRUE(grown);
		}
		device->Wait(1);
	}
	void TakePhoto(GeneralNPCEventSpawn& crowd) {
		Character().Owner().SetPosition(crowd.Owner().Position());
		crowd.Get<GenericInteractable>()->Interact(Character().Owner());
		device->Wait(1);
		MiniGameSelfi& game = *device->world.Find<MiniGameSelfi>();
		ASSERT_TRUE(game.Acive);
		game.Acive = false;  // the luck of the tap isn't what is tested
		game.OnClick(&crowd.Owner(), true);
		game.OnFinish(&crowd.Owner(), true);
		game.Owner().SetActive(false);
		device->Wait(1);
	}
};

TEST_F(FansInThePark, ComeToTheParkAndPayForAPictureTwiceInTwelveHours) {
	Enter();
	device->Wait(0.5);
	ASSERT_TRUE(device->Sees("dailyRewardMenu"));
	device->world.Find<DailyRewardMenu>()->Close();
	EXPECT_TRUE(Crowds().empty()) << "nobody knows a newcomer";
	GrowStudio();
	ASSERT_EQ(Crowds().size(), 4u) << "three unasked, one by appointment";
	for (const auto* crowd : Crowds()) EXPECT_EQ(crowd->npcs.size(), 3u);

	// The first round abandons the mission and the second fails it. After both the fourth crowd
	// has to be back.
	for (const bool isLost : {false, true}) {
		MissionsInitializer& missions = *MissionsInitializer::Instance;
		missions.LoadAndInitialize(engine::Content::Load<MissionList>("Missions").missions.front());
		device->Wait(1);
		EXPECT_EQ(Crowds().size(), 3u) << "a mission has the park to itself";
		Mission& running = *missions.initializedMissions.front();
		isLost ? running.Fail(MissionFailReason::ObjectiveFailed) : running.Abandon();
		device->Wait(3);
		EXPECT_EQ(Crowds().size(), 4u);
		DialogMenuMaster::Instance->CloseDialog();
	}

	int met = 0;
	GlobalEventSystem::Instance->Listen(GEvent::MeetAndGreet, &listener, [&](const EventData&) { ++met; });
	const int money = Player().Money();
	// Crowds are looked up anew for each picture because they leave. The first takes four to
	// three. The second uses up the two pictures allowed, so the last unasked crowd goes too and
	// one is left. The appointment still pays, which makes three meetings.
	TakePhoto(*Crowds()[0]);
	EXPECT_EQ(met, 1);
	EXPECT_GT(Player().Money(), money);
	EXPECT_EQ(Crowds().size(), 3u);
	TakePhoto(*Crowds()[0]);
	EXPECT_EQ(Crowds().size(), 1u) << "only the appointment is left";
	TakePhoto(*Crowds()[0]);
	EXPECT_EQ(met, 3);
	EXPECT_TRUE(Crowds().empty());
	// At most 20 seconds. The tap may find no button yet, so its result is ignored.
	for (int i = 0; i < 40 && RewardsFeatureUI::Instance->IsBusy(); ++i) {
		device->Wait(0.5);
		device->Tap("tapToContinue");
	}
	device->Wait(2);
	EXPECT_FALSE(Character().Frozen());
}

}  // namespace
}  // namespace game
