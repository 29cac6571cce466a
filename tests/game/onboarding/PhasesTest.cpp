/*
 * Plays the introduction the way an obedient player would, either from the film to the whole city
 * or from one chosen phase, and checks that nobody gets stuck, pays twice or loses what they had.
 * The fixture enters the city on construction; DoWhatIsShown then takes one hinted step at a time,
 * and Finish repeats it until the phase changes. Tests about a later phase call StandAt and then
 * Enter again, since the phase is taken up when the game starts. The log gathers what was done,
 * both as evidence for checks and as the message of a failure.
 */
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/GameManager.h"
#include "game/career/video/VideoEditor.h"
#include "game/career/video/VideoEvents.h"
#include "game/economy/daily/CheckInManager.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsInitializer.h"
#include "game/player/CityPlayer.h"
#include "game/ui/map/WorldMap.h"
#include "game/ui/map/WorldMapMenu.h"
#include "rules/Energy.h"
#include "tests/game/onboarding/Newcomer.h"

namespace game {
namespace {

class PhasesOfTheIntroduction : public Newcomer {
protected:
	PhasesOfTheIntroduction() { Enter(); }
	// Plays the current phase to its end. A failed assertion leaves just this method, so loops
	// around it must ask HasFatalFailure or they would go on forever in the same phase.
	void Finish() {
		const OnBoardingPhase phase = CurrentPhase();
		SCOPED_TRACE(engine::EnumName(phase));
		// The film, the look and the name, and the first walk are stored only when all of it is over.
		ASSERT_TRUE(PlayOn(phase == OnBoardingPhase::CutScene ? 400 : 120)) << "stuck after\n" << log;
		// Cleared after success, so that a later failure lists the steps of its own phase alone.
		log.clear();
	}
};

TEST_F(PhasesOfTheIntroduction, LeadFromTheFilmToTheWholeCity) {
	while (CurrentPhase() != OnBoardingPhase::Ended && !HasFatalFailure()) Finish();
	device->Wait(3);
	EXPECT_TRUE(Player().DailyUnlocked);
	EXPECT_TRUE(EnergySystem::Instance->CanRecharge);
	EXPECT_GE(Player().energy, rules::Energy::MaxEnergy) << "the introduction's missions were for nothing";
}

// Whoever has nothing else in hand comes as far, and the name that they never typed is theirs.
struct WayToPlay {
	// Becomes the last part of the test's name, so it must be unique and made of letters, digits
	// or underscores.
	const char* name;
	PlayersHands::Hold hold;
	glm::ivec2 screen;
};
// Runs the whole introduction once for each way to play, with the entered city inherited from the
// fixture.
class PhasesByHand : public PhasesOfTheIntroduction, public testing::WithParamInterface<WayToPlay> {};

TEST_P(PhasesByHand, LeadFromTheFilmToTheWholeCity) {
	// The city is already open by now, so the interface has to adapt to the new screen while
	// running.
	engine::Interface::Current().SetScreen(GetParam().screen);
	hands.hold = GetParam().hold;
	while (CurrentPhase() != OnBoardingPhase::Ended && !HasFatalFailure()) Finish();
	EXPECT_GE(Player().playerName.size(), 3U);
}

INSTANTIATE_TEST_SUITE_P(With, PhasesByHand,
						 testing::Values(WayToPlay{"Gamepad", PlayersHands::Hold::Gamepad, {1280, 720}},
										 WayToPlay{"Touch", PlayersHands::Hold::Touch, {1600, 720}},
										 WayToPlay{"TouchUpright", PlayersHands::Hold::Touch, {720, 1280}}),
						 [](const auto& info) { return info.param.name; });

TEST_F(PhasesOfTheIntroduction, GoOnAfterTheGameWasClosed) {
	while (CurrentPhase() != OnBoardingPhase::Ended && !HasFatalFailure()) {
		const OnBoardingPhase phase = CurrentPhase();
		const bool isFirstWalk = phase == OnBoardingPhase::CutScene;
		// Closes the game twice in each phase that lasts long enough: after 3 steps, and again
		// after 8 more, or 60 in the long first one. Finish then plays the rest.
		for (const int steps : {3, isFirstWalk ? 60 : 8}) {
			for (int i = 0; i < steps && CurrentPhase() == phase; ++i) DoWhatIsShown();
			// Leaves the inner loop without closing the game; the outer one then begins with the
			// new phase.
			if (CurrentPhase() != phase) break;
			log += "closes the game\n";
			Enter();
		}
		if (CurrentPhase() == phase) Finish();
	}
}

TEST_F(PhasesOfTheIntroduction, NobodyWalksOutBeforeTheyCanSee) {
	StandAt(OnBoardingPhase::HouseCustomization);
	// The key is down before the city loads and is released half a second after it is ready, so
	// walking would start at the first moment it is allowed.
	Enter("<Keyboard>/s");
	EXPECT_TRUE(CityPlayer::Character()->inHouse) << "and can't come back: the doors are shut";
}

TEST_F(PhasesOfTheIntroduction, TheBouncerKeepsStillUntilHisAngerIsShown) {
	// A blow followed directly by speech marks the moment at which the anger is shown.
	const auto isShown = [this] { return log.find("strikes\nlistens") != std::string::npos; };
	for (int i = 0; i < 200 && !isShown(); ++i) DoWhatIsShown();
	ASSERT_TRUE(isShown()) << log;
	// Getting up is logged only after the player was knocked down, so its absence proves that he
	// kept still.
	EXPECT_EQ(log.find("gets up"), std::string::npos) << "he has knocked somebody down\n" << log;
}

TEST_F(PhasesOfTheIntroduction, NobodyIsCaughtBetweenTheOnlookersAndATree) {
	// Walking makes sense once a mission runs, the controls are free and nobody is speaking;
	// before that a held key might move nobody.
	const auto canWalk = [this] {
		return !MissionsInitializer::Instance->initializedMissions.empty() && Controls::Current().AreFree() &&
			   !device->world.Find<DialogManager>();
	};
	for (int i = 0; i < 100 && !canWalk(); ++i) DoWhatIsShown();
	ASSERT_TRUE(canWalk()) << log;
	engine::Object& player = CityPlayer::Character()->Owner();
	// Tries several starting points side by side, because a gap may be blocked at one and open at
	// the next. From z = -19.8 the player must get at least 3.8 units ahead in 3 seconds.
	for (const float x : {8.9f, 9.2f, 9.5f, 10.1f, 10.4f, 10.7f}) {
		player.SetPosition({x, 0.25f, -19.8f});  // beside the star, whence they will run from the bouncer
		engine::Input::Current().Press("<Keyboard>/w");
		device->Wait(3);
		engine::Input::Current().Release("<Keyboard>/w");
		EXPECT_GT(player.Position().z, -16) << "from " << x << " they came to " << player.Position().x;
	}
}

TEST_F(PhasesOfTheIntroduction, NobodyMissesTheFarewell) {
	StandAt(OnBoardingPhase::LastMission);
	Enter();
	for (int i = 0; i < 60 && !log.ends_with("wins a mission\n"); ++i) DoWhatIsShown();
	// Closes the game right after the mission is won, before the farewell is listened to.
	Enter();
	const auto speaks = [this] { return device->world.Find<DialogManager>(); };
	// Only waits: DoWhatIsShown would tap the speech away before it could be seen.
	for (int i = 0; i < 20 && !speaks(); ++i) device->Wait(0.5);
	EXPECT_TRUE(speaks()) << log;
	Finish();
}

TEST_F(PhasesOfTheIntroduction, WhoeverSkipsThemMeansItAndHasTheWholeCity) {
	const auto press = [this](std::string_view button) {
		engine::Input::Current().Press(button);
		device->Frames(4);
		engine::Input::Current().Release(button);
		device->Wait(1);
	};
	for (int i = 0; i < 60 && !device->Sees("hatTab"); ++i) DoWhatIsShown();
	ASSERT_TRUE(device->Sees("hatTab")) << log;
	device->Wait(1);
	// Back and then confirm, as somebody might press by accident. Neither may count as skipping,
	// which takes the two taps below.
	press("<Gamepad>/buttonEast");
	press("<Gamepad>/buttonSouth");
	ASSERT_TRUE(device->Sees("hatTab")) << "a step back and one on end nothing";
	EXPECT_TRUE(device->Tap("skip"));
	device->Wait(1);
	EXPECT_TRUE(device->Tap("ok"));
	device->Wait(5);
	EXPECT_EQ(CurrentPhase(), OnBoardingPhase::Ended);
	EXPECT_FALSE(device->world.Find<CheckInManager>()->CheckInPoints().empty()) << "the day's objectives want two";
}

TEST_F(PhasesOfTheIntroduction, WhoeverWentPastItIsLedToTheirFirstVideo) {
	StandAt(OnBoardingPhase::Ended);
	Enter();
	bool isReleased = false;
	VideoEvents::OnVideoReleased.Add(&*device->world.Find<GameMaster>(), [&] { isReleased = true; });
	for (int i = 0; i < 60 && !isReleased; ++i) {
		// DoWhatIsShown has no step of its own for the daily reward, so it is claimed here lest it
		// stay in the way.
		if (device->Sees("claimDay")) device->Tap("claimDay");
		DoWhatIsShown();
	}
	EXPECT_TRUE(isReleased) << log;
}

TEST_F(PhasesOfTheIntroduction, ImpatientPressesRollTheFirstVideoOnce) {
	StandAt(OnBoardingPhase::VideoEditor);
	for (int i = 0; i < 3; ++i)
		CloudFunctionsHandler::HandleMissionRewards({}, {}, rules::MissionDifficulty::Easy, false);
	device->Wait(1);
	Enter();
	int rolls = 0;
	VideoEvents::OnEditsRolled.Add(&*device->world.Find<GameMaster>(), [&] { ++rolls; });
	for (int i = 0; i < 60 && rolls == 0; ++i) DoWhatIsShown();
	ASSERT_EQ(rolls, 1) << log;
	// Sixty presses over six seconds on whatever has the focus, starting right after the first
	// roll, when a second could most easily slip in.
	for (int i = 0; i < 60; ++i) {
		engine::Focus::Current().Press();
		device->Wait(0.1);
	}
	EXPECT_EQ(rolls, 1);
}

TEST_F(PhasesOfTheIntroduction, WhoeverWalksPastTheirComputerIsLedBackToIt) {
	StandAt(OnBoardingPhase::Ended);
	Enter();
	const NavigationManager& guide = *NavigationManager::Instance;
	for (int i = 0; i < 60 && !guide.Guides(NavigationManager::Goal::Chosen); ++i) {
		if (device->Sees("claimDay")) device->Tap("claimDay");
		DoWhatIsShown();
	}
	ASSERT_TRUE(guide.Guides(NavigationManager::Goal::Chosen)) << log;
	const glm::vec3 computer = guide.PlaceOf(NavigationManager::Goal::Chosen);
	// Puts the player the given distance to one side of the computer and tells whether the guide
	// points there a second later. Asking 12, 2 and 12 again shows that arriving hides the guide
	// but does not end it.
	const auto isLedFrom = [&](float metres) {
		CityPlayer::Character()->Owner().SetPosition(computer + glm::vec3(-metres, 0.3f, -1));
		device->Wait(1);
		return guide.Guides(NavigationManager::Goal::Chosen);
	};
	EXPECT_TRUE(isLedFrom(12));
	EXPECT_FALSE(isLedFrom(2)) << "it is there";
	EXPECT_TRUE(isLedFrom(12));
}

TEST_F(PhasesOfTheIntroduction, WhoeverComesToWhereTheMapLedIsNotSentBackToIt) {
	StandAt(OnBoardingPhase::Checkin);
	Enter();
	// The player has chosen a place and the map is closed again, so what remains is the walk.
	const auto isOnTheWay = [] {
		return WorldMap::Instance->HighlightedIcon() && !WorldMapMenu::instance->Owner().IsActive();
	};
	for (int i = 0; i < 60 && !isOnTheWay(); ++i) DoWhatIsShown();
	ASSERT_TRUE(isOnTheWay()) << log;
	device->Wait(0.5);
	// Four units short of the place must already count as having arrived.
	CityPlayer::Character()->Owner().SetPosition(NavigationManager::Instance->PlaceOf(NavigationManager::Goal::Chosen) +
												 glm::vec3(0, 0.3f, -4));
	device->Wait(1);
	EXPECT_FALSE(NavigationManager::Instance->Guides(NavigationManager::Goal::Chosen));
	EXPECT_FALSE(device->Sees("hand"));
}

TEST_F(PhasesOfTheIntroduction, WhoeverChoosesOnThePhonesMapWhereTheyStandIsDoneWithIt) {
	StandAt(OnBoardingPhase::Checkin);
	Enter();
	// Goes on until something has been logged and nobody speaks any more, so that the phone can be
	// reached.
	for (int i = 0; i < 20 && (log.empty() || device->world.Find<DialogManager>()); ++i) DoWhatIsShown();
	device->Wait(0.5);
	const engine::Object* arrow = device->world.Find<TutorialIndicator>()->Arrow();
	ASSERT_TRUE(arrow) << log;
	// Here the player is at the goal before choosing it on the map, the reverse of the test above.
	CityPlayer::Character()->Owner().SetPosition({arrow->Position().x, 0.3f, arrow->Position().z - 4});
	device->Wait(0.5);
	EXPECT_TRUE(device->Tap("phoneButton"));
	EXPECT_TRUE(device->Tap("mapApp"));
	const auto isOpen = [] { return WorldMapMenu::instance->Owner().IsActive(); };
	ASSERT_TRUE(isOpen());
	device->Wait(0.5);
	EXPECT_TRUE(device->Sees("Dark")) << "all but the spots";
	for (int i = 0; i < 12 && !WorldMap::Instance->HighlightedIcon(); ++i) DoWhatIsShown();
	EXPECT_FALSE(device->Sees("Dark")) << log;
	for (int i = 0; i < 12 && isOpen(); ++i) DoWhatIsShown();
	EXPECT_FALSE(isOpen()) << log;
	if (device->Sees("hand")) DoWhatIsShown();  // out of the phone
	device->Wait(1);
	EXPECT_FALSE(device->Sees("hand")) << log;
}

TEST_F(PhasesOfTheIntroduction, APresentIsChosenOnce) {
	StandAt(OnBoardingPhase::LootBox);
	Enter();
	const auto isOffered = [this] { return device->Sees("packages"); };
	// Waits without acting, since a step might choose the present before the offer is noticed.
	for (int i = 0; i < 20 && !isOffered(); ++i) device->Wait(0.5);
	ASSERT_TRUE(isOffered());
	for (int i = 0; i < 20 && isOffered(); ++i) DoWhatIsShown();
	ASSERT_FALSE(isOffered()) << log;
	Enter();
	// Watches for six seconds, as the offer could also come back late.
	for (int i = 0; i < 12; ++i) {
		device->Wait(0.5);
		ASSERT_FALSE(isOffered());
	}
	Finish();
}

TEST_F(PhasesOfTheIntroduction, WhoeverHasNoRoomForClipsIsLedToTheComputer) {
	StandAt(OnBoardingPhase::ThirdMissions);
	Enter();
	const NavigationManager& guide = *NavigationManager::Instance;
	device->Wait(3);
	EXPECT_FALSE(guide.Guides(NavigationManager::Goal::Chosen));
	VideoEditor& editor = *VideoEditor::Instance;
	// Fills the storage to its limit with empty clips; their number matters here, not what is in
	// them.
	editor.ReplaceClips(std::vector<rules::VideoEditorMissionData>(
							static_cast<std::size_t>(DataContainer::videoEditorData.storageLimit)),
						{});
	device->Wait(3);
	EXPECT_TRUE(guide.Guides(NavigationManager::Goal::Chosen));
	EXPECT_FALSE(device->Sees("hand")) << "no offer can be taken";
	editor.ReplaceClips({}, {});
	device->Wait(3);
	EXPECT_FALSE(guide.Guides(NavigationManager::Goal::Chosen));
	EXPECT_TRUE(device->Sees("hand"));
}

TEST_F(PhasesOfTheIntroduction, AMissionUnderWayGoesOnAfterTheGameWasClosed) {
	StandAt(OnBoardingPhase::LevelupMissionPhase);
	Enter();
	// Returns a copy of the list, but its entries refer to the same missions, so the progress set
	// below reaches the running one.
	const auto missions = [] { return MissionsInitializer::Instance->initializedMissions; };
	for (int i = 0; i < 30 && missions().empty(); ++i) DoWhatIsShown();
	ASSERT_FALSE(missions().empty()) << log;
	device->Wait(1);
	// Read when the mission is already running, so a second charge after the restart would show as
	// a difference.
	const int energy = Player().energy;
	const std::string name = missions().front()->Name();
	missions().front()->Stage().tasks.front()->progress = 1;
	MissionsInitializer::Instance->SaveActiveMissions();

	Enter();
	// Waiting alone must bring the mission back; a step of DoWhatIsShown could win it at once.
	for (int i = 0; i < 30 && missions().empty(); ++i) device->Wait(0.5);
	ASSERT_FALSE(missions().empty());
	device->Wait(1);
	EXPECT_EQ(missions().front()->Name(), name);
	EXPECT_EQ(missions().front()->Stage().tasks.front()->progress, 1);
	EXPECT_EQ(Player().energy, energy) << "paid for once";
	Finish();
}

TEST_F(PhasesOfTheIntroduction, TheFirstWalkIsThereAgainAfterTheMainMenu) {
	for (int i = 0; i < 60 && MissionsInitializer::Instance->initializedMissions.empty(); ++i) DoWhatIsShown();
	GameManager::Instance->GoToMainMenu();
	bool goesBack = false;
	for (int i = 0; i < 20 && !goesBack; ++i) {
		device->Wait(0.5);
		// Taps when the button is in sight, and tries again later if the tap did not reach it.
		goesBack = device->Sees("play") && device->Tap("play");
	}
	ASSERT_TRUE(goesBack);
	device->Wait(10);
	Finish();
}

}  // namespace
}  // namespace game
