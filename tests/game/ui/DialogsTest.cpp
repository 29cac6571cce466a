/*
 * Tests the dialogs for changing a name, deleting an account and choosing a language, including
 * the letter sheet for gamepads and touch. SetUp connects to a test server in the same process,
 * starts the services, signs in and then brings up the line, so that requests can be answered.
 * Tests type through the input system, taps or the field itself, and read the result from the
 * screen, the login and the stored settings. Where a refusal is needed, the test server is told to
 * refuse one request.
 */
#include "engine/base/StoredSettings.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "game/account/line/AblyManager.h"
#include "game/account/line/BackendClient.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/GameManager.h"
#include "game/core/GameSettings.h"
#include "game/core/Statics.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/start/Bootstrap.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "game/ui/popups/SelectLanguageDialog.h"
#include "tests/TestFolder.h"
#include "tests/game/ui/GameScreenTest.h"
#include "tests/server/Guest.h"

namespace game {
namespace {

// The folder is declared first so that it is still there when the server is destroyed. As the
// fixture's first base, both are ready before the screens exist.
struct Backend {
	TestFolder folder;
	TestServer test{{}, true};
};

// A signed-in player with the dialogs that have a layout of their own.
class DialogsTest : protected Backend, public GameScreenTest {  // the backend outlives the world
protected:
	void SetUp() override {
		GameScreenTest::SetUp();
		Statics::NewGame();
		BackendClient::Connect([this] { return std::make_unique<server::LocalLink>(test.server); });
		Bootstrap::Services();
		PlayFabLogin::Login();
		Wait(0.5);
		// The line comes up after the login; without it, requests would end in the popup about a
		// lost connection.
		AblyManager::Init();
		Wait(0.5);
	}
	engine::Object& Open(const char* dialog) {
		// The dialog needs a canvas to lie on, so it is spawned beneath one. What is returned is
		// the dialog, not that canvas.
		engine::Object& canvas = engine::Content::Load<engine::Template>("BlackScreen").Spawn();
		return engine::Content::Load<engine::Template>(dialog).Spawn(&canvas);
	}
	// Puts the text straight into the field, past the keyboard and the letter sheet.
	void Type(const std::string& text) { The("field").Get<engine::InputField>()->SetText(text); }
	std::string CodeOnScreen() {
		const std::string message = TextOf("message");
		// The code stands between this tag, which is 11 characters long, and the next '<'. The
		// message has to contain the tag.
		const std::size_t from = message.find("<color=ink>") + 11;
		return message.substr(from, message.find('<', from) - from);
	}
};

TEST_F(DialogsTest, ANameIsAskedForUntilItCanBeHad) {
	DialogMenuMaster::Instance->OpenDialogSingleOption("Error", "");
	DialogMenuMaster::Instance->CreateChangeNameDialog();
	// This closes the error popup that was opened first; the dialog for the name has to stay, as
	// the tap on its button shows.
	DialogMenuMaster::Instance->CloseDialog();
	Tap("submit");
	EXPECT_EQ(TextOf("error"), "Type a name first.");
	engine::Input::Current().Type({engine::TextEntry::Kind::Text, "Lina"});
	Wait(0.1);
	EXPECT_EQ(The("field").Get<engine::InputField>()->Text(), "Lina") << "the refused one goes on typing";
	EXPECT_FALSE(Sees("error"));
	Tap("submit");
	Wait(0.5);
	EXPECT_FALSE(Sees("submit"));

	DialogMenuMaster::Instance->CreateChangeNameDialog();
	// With the line gone, a submitted name waits for it, and within 3.5 seconds the popup about
	// the connection appears.
	AblyManager::Dispose();
	Tap("submit");
	Wait(3.5);
	EXPECT_EQ(TextOf("title"), "No connection");
}

TEST_F(DialogsTest, ANameNeedsNoKeyboard) {
	const auto press = [this](std::string_view control) {
		engine::Input::Current().Press(control);
		Frames(2);
		engine::Input::Current().Release(control);
		Frames(2);
	};
	// A gamepad button is pressed before the dialog opens, so the dialog meets a player who
	// already has a pad in hand.
	press("<Gamepad>/buttonEast");
	DialogMenuMaster::Instance->CreateChangeNameDialog();
	Frames(3);
	const engine::InputField& field = *The("field").Get<engine::InputField>();
	EXPECT_FALSE(Sees("letterSheet")) << "not before somebody wants to type";
	Tap("nameDice");
	EXPECT_GE(field.Text().size(), 3U);
	engine::Focus::Current().Select(The("field").Get<engine::Selectable>());
	engine::Focus::Current().Move({0, 0});
	press("<Gamepad>/buttonSouth");
	ASSERT_TRUE(Sees("letterSheet"));
	Wait(0.3);
	press("<Gamepad>/buttonSouth");
	EXPECT_EQ(field.Text().size(), 1U) << "in place of what the dice said: " << field.Text();
	// One step to the right of Q is W. After the first letter the sheet turns to small ones, hence
	// "Qw".
	press("<Gamepad>/dpad/right");
	press("<Gamepad>/buttonSouth");
	EXPECT_EQ(field.Text(), "Qw");
	Tap("otherLetters");
	Tap("spaceKey");
	Tap("LetterKey");
	EXPECT_EQ(field.Text(), "Qw آ") << "the last key that is drawn";
	// East closes the letter sheet alone; the dialog beneath it has to stay open.
	press("<Gamepad>/buttonEast");
	EXPECT_FALSE(Sees("letterSheet"));
	EXPECT_TRUE(Sees("submit")) << "one step back at a time";
}

TEST_F(DialogsTest, TwoThumbsTypeANameAndOneClearsIt) {
	engine::Input& input = engine::Input::Current();
	// Touching the screen first makes touch the input in use when the dialog opens.
	input.Press("<Touchscreen>/press");
	DialogMenuMaster::Instance->CreateChangeNameDialog();
	const engine::InputField& field = *The("field").Get<engine::InputField>();
	Tap("field");
	// Finds a key by the letter on it and returns where it lies on the screen; fails loudly if no
	// key shows that letter.
	const auto place = [this](std::string_view letter) {
		for (const auto* key : The("letterRows").GetAllInChildren<engine::Button>()) {
			if (key->Owner().GetInChildren<engine::Label>()->Text() == letter)
				return *engine::Pointers::Current().PlaceOf(key->Owner());
		}
		throw std::runtime_error("no such letter");
	};
	// All three places are looked up before typing, while the keys show capitals; after the first
	// letter they would be small.
	const glm::vec2 m = place("M"), i = place("I"), a = place("A");
	input.TouchBegan(1, m);
	Frames(2);
	input.TouchBegan(2, i);
	Frames(2);
	input.TouchEnded(1, m);
	Frames(2);
	input.TouchBegan(1, a);
	Frames(2);
	input.TouchEnded(2, i);
	Frames(2);
	input.TouchEnded(1, a);
	Frames(2);
	EXPECT_EQ(field.Text(), "Mia");

	const glm::vec2 erase = *engine::Pointers::Current().PlaceOf(The("eraseLetter"));
	const auto hold = [&](double seconds) {
		input.TouchBegan(1, erase);
		Wait(seconds);
		input.TouchEnded(1, erase);
		Frames(2);
	};
	// A short touch erases one letter; holding for a second repeats until the field is empty.
	hold(0.1);
	EXPECT_EQ(field.Text(), "Mi");
	hold(1);
	EXPECT_EQ(field.Text(), "");

	const engine::RectTransform& key =
		*engine::RectTransform::Of(The("letterRows").GetInChildren<engine::Button>()->Owner());
	// A point at 97 percent of the first key's width and half its height. A pressed key gets
	// smaller, and the letter must still count although the finger is then outside it.
	const glm::vec2 edge = key.ToScreen(key.Size() * glm::vec2(0.97f, 0.5f));
	input.TouchBegan(1, edge);
	Wait(0.3);
	input.TouchEnded(1, edge);
	Frames(2);
	EXPECT_EQ(field.Text(), "1") << "it shrank from under the thumb";
}

TEST_F(DialogsTest, ANumberIsTypedWithAThumb) {
	Open("DeleteAccountDialog");
	engine::Input::Current().Press("<Touchscreen>/press");
	Frames(2);
	EXPECT_TRUE(Tap("field"));
	EXPECT_TRUE(Tap("LetterKey"));
	EXPECT_EQ(The("field").Get<engine::InputField>()->Text(), "0") << "the last key, and there are no letters";
}

TEST_F(DialogsTest, AnAccountGoesOnlyWithItsCodeAndTheBackendsWord) {
	Open("DeleteAccountDialog");
	const std::string code = CodeOnScreen();
	Tap("field");
	// Builds each Arabic-Indic digit in UTF-8: the byte D9, then A0 plus the digit, so '7' becomes
	// D9 A7. The field has to turn them back into plain digits, or they would not match the code.
	for (const char digit : code)
		engine::Input::Current().Type(
			{engine::TextEntry::Kind::Text, {'\xD9', static_cast<char>('\xA0' + digit - '0')}});
	Frames(2);
	EXPECT_EQ(The("field").Get<engine::InputField>()->Text(), code) << "from an Arabic keyboard";
	// A zero in front makes the code wrong, so the account must still be signed in afterwards.
	Type("0" + code);
	Tap("delete");
	Wait(0.5);
	EXPECT_TRUE(PlayFabLogin::LoggedInPlayer.has_value());

	Type(code);
	// Now the code is right but the server refuses once; the account may not be given up on the
	// game's side alone.
	test.server.trouble.refusals = 1;
	Tap("delete");
	Wait(0.5);
	EXPECT_EQ(TextOf("ok"), "OK") << "the player hears that it didn't work";
	Tap("ok");
	EXPECT_TRUE(PlayFabLogin::LoggedInPlayer.has_value());

	// A file of the player's own, written here to show that a successful deletion also clears what
	// lies on the device.
	const std::filesystem::path photo = PlayFabLogin::OwnFile("Thumbnails0");
	engine::Files::Write(photo, "a clip's");
	Tap("delete");
	Wait(0.5);
	EXPECT_FALSE(std::filesystem::exists(photo));
	EXPECT_FALSE(PlayFabLogin::LoggedInPlayer.has_value());
	EXPECT_EQ(engine::StoredSettings::GetInt("AccountDelete"), 1);
	EXPECT_FALSE(The("delete").Get<engine::Button>()->IsInteractable()) << "once is enough";
}

TEST_F(DialogsTest, TheFirstQuestionIsTheLanguage) {
	bool closed = false;
	SelectLanguageDialog& dialog = *Open("SelectLanguageDialog").Get<SelectLanguageDialog>();
	dialog.onClose.Add(&dialog, [&] { closed = true; });
	EXPECT_TRUE(The("english").Find("icon")->IsActive()) << "marked as chosen";
	EXPECT_FALSE(The("english").Get<engine::Button>()->IsInteractable());
	Wait(1);
	engine::Focus& keys = engine::Focus::Current();
	for (const float up : {0.0f, 1.0f}) keys.Move({0, up});
	// The first press chooses Arabic. The second lands on the language already chosen and must not
	// count as "continue".
	for (int i = 0; i < 2; ++i) keys.Press(true);
	EXPECT_FALSE(closed) << "by a second press on the language";
	EXPECT_EQ(engine::Localization::Get().Selected().code, "ar");
	EXPECT_TRUE(The("arabic").Find("icon")->IsActive());
	EXPECT_FALSE(The("english").Find("icon")->IsActive());
	Tap("continue");
	EXPECT_TRUE(closed);
	EXPECT_FALSE(Sees("continue"));
	// Arabic has index 0, and the choice has to be in the stored settings, not just in the running
	// game.
	EXPECT_NE(engine::StoredSettings::GetText("GameSettingsData").find("\"LanguageIndex\":0"), std::string::npos);
}

}  // namespace
}  // namespace game
