/*
 * Prepares the city's interface for tests, with a player of known name, money and energy and an
 * app that the test controls. SetUp creates that app switched off, so that it is seen to be active
 * only after something opens it. OpenCity then spawns the interface and ties the app to the
 * leaderboard icon, and has to run before ThePhone is used.
 */
#pragma once

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Focus.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/GameSettings.h"
#include "game/core/IApplication.h"
#include "game/core/INotifier.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/economy/StoreSystem.h"
#include "game/sound/SoundManager.h"
#include "game/start/Bootstrap.h"
#include "game/ui/Phone.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "tests/TestFolder.h"
#include "tests/game/ui/GameScreenTest.h"

namespace game {

// Stands behind the phone's first app, and has news when the test says so.
class SomeApp : public engine::Component, public IApplication, public INotifier {
public:
	bool HasNotifcation() override { return waits; }
	bool waits = false;
	BOOST_DESCRIBE_CLASS(SomeApp, (engine::Component), (), (), ())
};

class CityInterfaceTest : public GameScreenTest {
protected:
	void SetUp() override {
		GameScreenTest::SetUp();
		Bootstrap::Services();
		StoreSystem::Instance.reset();  // its gifts would wait, too
		PlayerData& player = PlayerData::Current();
		player.playerName = "Lina#x7";
		player.onBoardingPhase = OnBoardingPhase::Ended;
		player.SetMoney(12450);
		player.SetGems(86);
		player.energy = 24;
		leaderBoard = &world.Create("board").Add<SomeApp>();
		leaderBoard->Owner().Add<engine::FocusArea>();
		// The world owns the object; leaderBoard merely points to it and is set anew for each
		// test.
		leaderBoard->Owner().SetActive(false);
	}
	void OpenCity() {
		engine::Content::Load<engine::Template>("CityInterface").Spawn();
		Frames(3);
		// The icon exists only after spawning, so the app is attached here and the locks are
		// checked once more. A test that wants a lock sets IsLocked before this call.
		ApplicationIcon& icon = *ThePhone().GetApplicationIcon(AppType::Leaderboard);
		icon.application = leaderBoard;
		icon.notifier = leaderBoard;
		ThePhone().CheckAppsUnlockes();
	}
	Phone& ThePhone() { return *PlayerHUD::Current()->Phone(); }

	TestFolder folder;
	SomeApp* leaderBoard = nullptr;
};

}  // namespace game
