/*
 * Plays the beginning of the game in the whole city through its buttons and keys, and checks
 * separately the order of the introduction's phases. The city test is one long visit in which each
 * part starts where the last one ended: the gift is closed before the furniture button is tried,
 * and the door's rules are cleared before the player walks out. Only then come the journeys by map
 * and the car dealer.
 */
#include "engine/camera/Onlookers.h"
#include "engine/camera/VirtualCamera.h"
#include "game/account/profile/EnergySystem.h"
#include "game/core/kinds/ICity.h"
#include "game/customization/house/House.h"
#include "game/customization/house/HouseEnter.h"
#include "game/economy/daily/DailyRewardMenu.h"
#include "game/player/CameraManager.h"
#include "game/start/GameMaster.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/UIManager.h"
#include "tests/game/world/TheCity.h"

namespace game {
namespace {

TEST_F(TheCity, BeginsAtHomeAndIsJustOutsideTheDoor) {
	Enter();
	EXPECT_TRUE(Character().inHouse);
	EXPECT_TRUE(Player().DailyUnlocked);
	EXPECT_TRUE(EnergySystem::Instance->CanRecharge);
	device->Wait(0.5);
	ASSERT_TRUE(device->Sees("dailyRewardMenu")) << "the day's gift is offered first";
	device->world.Find<DailyRewardMenu>()->Close();
	ASSERT_TRUE(device->Tap("house")) << "the button for furniture is there at home";
	EXPECT_TRUE(Character().Frozen());
	EXPECT_TRUE(device->Sees("LR_Sofa_1_HouseShop"));
	device->Wait(1);
	ASSERT_TRUE(device->Tap("exit"));
	EXPECT_FALSE(Character().Frozen());

	const glm::vec3 home = Character().Owner().Position();
	auto& doors = *House::Instance->Get<HouseEnter>();
	// With both rules refusing, walking against the door for four seconds must leave the player
	// inside and at the same height.
	doors.SetRules([](int) { return false; }, [](int) { return false; });
	Character().Owner().SetPosition(home + glm::vec3(1, 0, 0));
	Hold("s", 4);
	EXPECT_TRUE(Character().inHouse);
	EXPECT_NEAR(Character().Owner().Position().y, home.y, 0.3f) << "who may not leave fell from the doorstep";
	EXPECT_LT(glm::distance(Character().Owner().Position(), home), 9);
	doors.ClearRules();

	int journeys = 0;
	ICity::Current->OnPlayerExitHouse.Add(&listener, [&] { ++journeys; });
	Character().Owner().SetPosition(home + glm::vec3(1, 0, 0));
	engine::Input::Current().Press("<Keyboard>/s");
	// Goes frame by frame to catch the moment when the player is frozen on the way out, so that
	// the pause falls in the middle of the passage. The key stays down meanwhile.
	for (int i = 0; i < 200 && !Character().Frozen(); ++i) device->Frames(1);
	Hold("escape", 0.1);
	engine::Input::Current().Release("<Keyboard>/s");
	device->Wait(2);
	EXPECT_TRUE(device->Sees("resume"));
	EXPECT_FALSE(engine::Onlookers::AreCovered()) << "whoever pauses on the threshold sees only black";
	Hold("escape", 0.1);
	device->Wait(2);
	// Pausing midway must neither lose the exit nor announce it twice.
	EXPECT_EQ(journeys, 1);
	EXPECT_FALSE(Character().inHouse);
	EXPECT_GT(Character().Owner().Position().z, -100) << "in the street";
	EXPECT_FALSE(device->Sees("house"));

	ICity::Current->TeleportPlayer({0, 0.2f, 0});
	device->Frames(2);
	// Without ShouldTeleportPlayer the call must leave the player where they were, which is well
	// away from the origin.
	EXPECT_GT(glm::length(Character().Owner().Position()), 5) << "the map's journey isn't allowed";

	ICity::Current->ShouldTeleportPlayer = true;
	ICity::Current->TeleportPlayer({-42.5f, 0.2f, 51.5f});
	device->Wait(2);
	Hold("w", 0.2);
	ASSERT_TRUE(device->Tap("phoneButton"));
	Hold("e", 0.1);
	device->Wait(1);
	EXPECT_FALSE(device->Sees("buy")) << "the car dealer was reached through the open phone";
	ASSERT_TRUE(device->Tap("homeBar"));
	device->Wait(0.5);
	Hold("e", 0.1);
	device->Wait(1);
	// The same key at the same spot works once the phone is closed, which shows that the phone was
	// what held it back before.
	EXPECT_TRUE(device->Sees("buy"));
}

}  // namespace

TEST(Introduction, GoesThroughItsPhasesInTheirOrder) {
	using enum OnBoardingPhase;
	OnBoardingPhase phase = CutScene;
	// Each result is the input of the next step. Ended is listed twice because the last phase has
	// to lead to itself.
	for (const OnBoardingPhase next :
		 {Customization, InitialMissions, VideoEditor, HouseCustomization, CarDealership, SecondMissions,
		  StudioPhaseOne, ThirdMissions, LootBox, LevelupMissionPhase, StudioPhaseTwo, Checkin, FourthMissionsPhase,
		  Store, LastMission, Ended, Ended}) {
		phase = GameMaster::NextPhase(phase);
		EXPECT_EQ(phase, next);
	}
}

}  // namespace game
