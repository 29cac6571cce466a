/*
 * Checks what the game asks of its backend for a signed-in player, against a test server in the
 * same process. SetUp starts a new game and hands BackendClient its link before the services start
 * and the player signs in, since the login already needs that link. Each test then makes a
 * request, lets time pass with Wait, and reads the outcome from popups, results or PlayerData.
 * AblyManager's Init and Dispose play the line coming back and going away.
 */
#include "engine/base/Console.h"
#include "engine/input/Input.h"
#include "engine/input/TextEntry.h"
#include "game/account/line/AblyManager.h"
#include "game/account/line/BackendClient.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/LineTrouble.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/core/Statics.h"
#include "game/core/events/EventQueue.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/start/Bootstrap.h"
#include "game/start/DeveloperCommands.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "tests/TestFolder.h"
#include "tests/game/ui/GameScreenTest.h"
#include "tests/server/Guest.h"

namespace game {
namespace {

// As the first base of the fixture it is built before the screens and destroyed after them. Within
// it the server goes before the folder, because members are destroyed in reverse order.
struct Backend {
	TestFolder folder;
	TestServer test{{}, true};
};

// What the game asks of a signed-in player, with the popups in which it does.
class RequestsTest : protected Backend, public GameScreenTest {  // the backend outlives the world
protected:
	void SetUp() override {
		GameScreenTest::SetUp();
		Statics::NewGame();
		BackendClient::Connect([this] { return std::make_unique<server::LocalLink>(test.server); });
		Bootstrap::Services();
		PlayFabLogin::Login();
		Wait(0.5);
	}
	engine::Referable listener;  // owns what the tests wait with
	// The title is looked up only while a dialog is active; otherwise "none" stands for no popup.
	std::string Title() { return DialogMenuMaster::Instance->IsDialogActive ? TextOf("title") : "none"; }
	std::string NameError(const char* name) {
		// The answer comes later, so half a second passes before the result is read. An empty
		// result means that the name was accepted and becomes "none".
		const auto change = GameManager::Instance->ChangeName(name);
		Wait(0.5);
		return change.Result().value_or("none");
	}
};

TEST_F(RequestsTest, ALostConnectionIsWaitedForAsOftenAsThePlayerLikes) {
	int tried = 0;
	LineTrouble::Instance->OnConnectionFailed({&listener, [&] { ++tried; }});
	EXPECT_EQ(Title(), "No connection");
	Tap("ok");
	// The popup stays away for more than 2.5 seconds after "ok" and is back by 3.5, if there is
	// still no line.
	Wait(2.5);
	EXPECT_EQ(Title(), "none");
	Wait(1);
	EXPECT_EQ(Title(), "No connection") << "still nobody there";
	Tap("ok");
	AblyManager::Init();
	Wait(1);
	EXPECT_EQ(tried, 1);
	EXPECT_EQ(Title(), "none");
}

TEST_F(RequestsTest, WhatNeedsALineGoesOnByItselfOnceItIsBack) {
	int done = 0;
	// Require returns false while there is no line, but keeps the callback and runs it when the
	// line is back.
	const auto press = [&] { EXPECT_FALSE(ConnectionValidator::Require({&listener, [&done] { ++done; }})); };
	press();
	Wait(0.5);
	EXPECT_EQ(Title(), "none") << "it may be back in a moment";
	AblyManager::Init();
	Wait(0.5);
	EXPECT_EQ(done, 1);

	AblyManager::Dispose();
	press();
	Wait(3.5);
	EXPECT_EQ(Title(), "No connection");
	AblyManager::Init();
	Wait(0.5);
	EXPECT_EQ(Title(), "none") << "the line is back";
	EXPECT_EQ(done, 2);

	AblyManager::Dispose();
	press();
	Wait(3.5);
	EXPECT_TRUE(Tap("close")) << "whoever likes plays on without it";
	AblyManager::Init();
	Wait(0.5);
	// Closing the popup gave up the third request, so the count stays at the two that were waited
	// for.
	EXPECT_EQ(done, 2);
}

TEST_F(RequestsTest, NamesAreCheckedHereAndKeptThere) {
	EXPECT_EQ(NameError("   "), "NameEmpty");
	EXPECT_EQ(NameError("zb"), "NameExceededLimitation");
	EXPECT_EQ(NameError("$hit"), "NameNotAllowed");
	// This name has 23 characters and is refused; the next has 22 and passes. At the lower end,
	// two are too few.
	EXPECT_EQ(NameError("12345678901234567890123"), "NameExceededLimitation");
	EXPECT_EQ(NameError("Nora the Influencer 22"), "none");
	// Only the beginning is compared, because the stored name may carry something after the chosen
	// one.
	EXPECT_EQ(PlayerData::Current().playerName.find("Nora the Influencer 22"), 0u);
	// The server refuses one request, so a name that passes the checks in the game still fails.
	test.server.trouble.refusals = 1;
	EXPECT_EQ(NameError("Mia"), "Failed");
}

TEST_F(RequestsTest, ASkipItIsSpentOnlyWhenTheBackendAgrees) {
	int given = 0;
	// This raises the count in the game alone. The server knows of none and refuses, so nothing is
	// given and the two stay.
	PlayerData::Current().IncreaseSkipIts(2);
	SkipItOrAd::HandleWatchAdClick({&listener, [&] { ++given; }}, "RetryMission");
	Wait(0.5);
	EXPECT_EQ(given, 0) << "the account has none";
	EXPECT_EQ(PlayerData::Current().SkipIts(), 2);
}

TEST_F(RequestsTest, DevelopersHaveTheirCommands) {
	engine::Console::Allow(true);
	engine::Console::Run("Money1");
	EXPECT_EQ(PlayerData::Current().Money(), 1000);
	engine::Console::Run("AddEnergy");
	Wait(0.5);
	EXPECT_EQ(PlayerData::Current().energy, 85);

	DeveloperCommands::Instance->LoadDebugger();
	engine::Input::Current().Press("<Keyboard>/f12");
	Frames(3);
	EXPECT_TRUE(Tap("input"));
	// Typed into the console's field and sent with enter, the command has to do the same as Run
	// did above: 1000 becomes 2000.
	engine::Input::Current().Type({.text = "Money1"});
	engine::Input::Current().Type({.kind = engine::TextEntry::Kind::Key, .text = "enter"});
	Frames(3);
	EXPECT_EQ(PlayerData::Current().Money(), 2000);
	// The permission is shared by the whole process, so it is taken back for the tests that
	// follow.
	engine::Console::Allow(false);
}

}  // namespace
}  // namespace game
