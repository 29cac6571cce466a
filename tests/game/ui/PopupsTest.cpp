/*
 * Opens popups through DialogMenuMaster and answers them by taps, keys and gamepad, checking which
 * is on top, what it says and which action is heard. Requests wait in a queue and show one at a
 * time, while CreateDialog puts a popup over the current one. Actions made by Note append their
 * word to a shared string, so its contents tell both which buttons worked and in what order. A
 * table of kinds runs one test body over many popup types, and the tests after it cover keys,
 * filled-in numbers, the pay button and lookup by name.
 */
#include "engine/input/Input.h"
#include "engine/ui/Button.h"
#include "game/ui/guide/IndicatorSystem.h"
#include "game/ui/popups/DialogBox.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "tests/game/ui/GameScreenTest.h"

namespace game {
namespace {

class PopupsTest : public GameScreenTest {
protected:
	void SetUp() override {
		GameScreenTest::SetUp();
		// Has to come before any call of Popups(), which dereferences the instance unchecked.
		DialogMenuMaster::CreateInstance();
	}
	DialogMenuMaster& Popups() { return *DialogMenuMaster::Instance; }
	// Asks first whether a popup is active, because TextOf throws when no title can be seen.
	std::string Title() { return Popups().IsDialogActive ? TextOf("title") : "none"; }
	// Captures the pointer and not a copy of the word, so pass string literals, which outlive the
	// popup.
	DialogAction Note(const char* word) {
		return {&listener, [this, word] { heard += word; }};
	}
	engine::Referable listener;
	std::string heard;
};

TEST_F(PopupsTest, AreShownOneAtATimeInTheOrderOfTheRequests) {
	// The third request is made inside the first one's action, while the second already waits. It
	// must neither replace the popup still showing nor overtake the second.
	Popups().OpenDialogSingleOption("Error", "Failed",
									{&listener, [this] {
										 heard += "first ";
										 Popups().OpenDialogSingleOption("Success", "", Note("third "));
										 EXPECT_EQ(Title(), "Something went wrong") << "asked from a button, it waits";
									 }});
	Popups().OpenDialogSingleOption("NetworkError", "ServerConnectionFailed", Note("second "));
	EXPECT_EQ(Title(), "Something went wrong");
	EXPECT_TRUE(Tap("ok"));
	EXPECT_EQ(Title(), "No connection");
	EXPECT_TRUE(Tap("ok"));
	EXPECT_EQ(Title(), "Done!");
	EXPECT_TRUE(Tap("ok"));
	EXPECT_EQ(Title(), "none");
	EXPECT_EQ(heard, "first second third ");
}

TEST_F(PopupsTest, CreatedPastTheQueueCoverTheOneThatShows) {
	Popups().OpenDialogSingleOption("Error", "");
	Popups().OpenDialogSingleOption("Loading", "");
	// Error shows and Loading waits. Success goes on top of both without queueing, so closing it
	// uncovers Error, and only then comes Loading's turn.
	Popups().CreateDialog().SetDataSingle("Success", "", {});
	EXPECT_EQ(Title(), "Done!");
	Tap("ok");
	EXPECT_EQ(Title(), "Something went wrong");
	Tap("ok");
	EXPECT_EQ(Title(), "Loading…");
	// Closes it from code, without a button.
	Popups().CloseDialog();
	EXPECT_EQ(Title(), "none");
}

// What a player can press in each kind of popup, and what the game hears then.
struct Kind {
	const char* name;
	// A plain function pointer, so the lambdas in the table can't capture anything; what they need
	// comes in as arguments.
	void (*open)(DialogMenuMaster&, DialogAction yes, DialogAction no);
	std::map<std::string, std::string> presses;  // all that close it, and what is heard
	// False for the kinds that insist on an answer, where a tap beside the box is ignored.
	bool backdropCloses;
	std::vector<std::string> texts;
};
// GoogleTest finds this by argument type and prints the name in failures instead of the raw bytes.
void PrintTo(const Kind& kind, std::ostream* out) {
	*out << kind.name;
}

class PopupKinds : public PopupsTest, public testing::WithParamInterface<Kind> {};

TEST_P(PopupKinds, OfferTheirButtonsAndSayWhatTheyShould) {
	const Kind& kind = GetParam();
	// Tries every button name on every kind, with the popup opened afresh each time, so a button
	// that should not be there is caught as well as a missing one.
	for (const char* button : {"ok", "pay", "cancel", "close", "watchAd", "background"}) {
		heard.clear();
		kind.open(Popups(), Note("yes"), Note("no"));
		const auto expected = kind.presses.find(button);
		// Compared as a std::string, because two const char* would compare addresses.
		if (button == std::string("background")) {
			Frames(2);
			// The backdrop is tapped by place, near a corner, and only the closing is checked, not
			// what is heard.
			engine::Pointers::Current().TapAt({20, 20});
			Frames(2);
			EXPECT_EQ(!Popups().IsDialogActive, kind.backdropCloses);
		} else {
			// Tap gives false for a button nobody can see, which is right when the kind doesn't
			// list it.
			EXPECT_EQ(Tap(button), expected != kind.presses.end()) << button;
			if (expected != kind.presses.end()) {
				EXPECT_EQ(heard, expected->second) << button;
				// The ad button alone leaves its popup open. It is expected to be heard as
				// "yesno", both actions in that order.
				EXPECT_EQ(Popups().IsDialogActive, button == std::string("watchAd")) << button;
			}
		}
		// Texts are looked at in the rounds that leave the popup open, such as Single's round for
		// "pay", a button it doesn't have.
		if (Popups().IsDialogActive) {
			std::string all;
			// A line break after each label lets one expected text span several: "30\n500\n\n"
			// asks for 30, then 500, then an empty label.
			for (engine::Label* label : Popups().Owner().GetAllInChildren<engine::Label>()) all += label->Text() + "\n";
			for (const std::string& text : kind.texts)
				EXPECT_NE(all.find(text), std::string::npos) << text << " in\n" << all;
			// Without this the next round's popup would queue behind the one still open.
			Popups().CloseDialog();
			Frames();
		}
	}
}

// clang-format off
INSTANTIATE_TEST_SUITE_P(All, PopupKinds, testing::Values(
	Kind{"Single", [](auto& p, auto yes, auto) { p.OpenDialogSingleOption("Error", "Failed", yes); },
		{{"ok", "yes"}}, true, {"Something went wrong", "That didn't work", "OK"}},
	Kind{"SingleWithoutAction", [](auto& p, auto, auto) { p.OpenDialogSingleOption("Error", "Failed"); },
		{{"ok", ""}}, true, {}},
	Kind{"InsufficientCurrency", [](auto& p, auto yes, auto) { p.OpenDialogInsufficientCurrency("InsufficientCurrency", "NotEnoughCurrency", yes, "Go"); },
		{{"pay", "yes"}, {"close", ""}}, true, {"Go to the store"}},
	Kind{"InsufficientCurrencyWithoutAction", [](auto& p, auto, auto) { p.OpenDialogInsufficientCurrency("InsufficientCurrency", "NotEnoughCurrency", {}, ""); },
		{{"close", ""}}, true, {}},
	Kind{"StorageFull", [](auto& p, auto, auto) { p.OpenDialogStorageFull("StorageFull_Title", "StorageFull_Description", "StorageFull_Button", {}); },
		{{"pay", ""}}, true, {"Got it"}},
	Kind{"Double", [](auto& p, auto yes, auto no) { p.OpenDialogDoubleOption("Abandon", "AbandonDescription", yes, no, "Quit", "Resume"); },
		{{"ok", "yes"}, {"cancel", "no"}}, false, {"Quit", "Back to the city"}},
	Kind{"DoubleWithoutActions", [](auto& p, auto yes, auto) { p.OpenDialogDoubleOption("Abandon", "AbandonDescription", yes); },
		{{"ok", "yes"}, {"cancel", ""}}, false, {"Cancel"}},
	Kind{"Input", [](auto& p, auto yes, auto) { p.OpenDialogWithInputOption("PlayerName", yes, "Submit", "Cancel"); },
		{{"pay", "yes"}, {"cancel", ""}}, false, {"Choose your name"}},
	Kind{"Rewards", [](auto& p, auto yes, auto) { p.OpenDialogRewards("YourRewards", "", {"Gems:30", "Money:500", "Nothing:1", "Energy"}, yes); },
		{{"ok", "yes"}}, true, {"30\n500\n\n"}},
	Kind{"MissionInfo", [](auto& p, auto, auto) { p.OpenMissionInf("Missions", "", 500, 100); },
		{{"close", ""}}, true, {"<sprite name=\"money\"> 500", "<sprite name=\"infPoint\"> 100"}},
	Kind{"EnergyForAnAd", [](auto& p, auto yes, auto no) { p.OpenDialAd("Ad_En_Title", false, "", 10, yes, "FreeStore", no); },
		{{"watchAd", "yesno"}, {"close", "no"}}, true, {"10<sprite name=\"energy\">", "Free"}},
	Kind{"EnergyForASkipIt", [](auto& p, auto yes, auto no) { p.OpenDialAd("Ad_En_Title", true, "1/3", 10, yes, "FreeStore", no); },
		{{"watchAd", "yesno"}, {"close", "no"}}, true, {"1/3"}},
	Kind{"Pay", [](auto& p, auto yes, auto) { p.OpenDialPay("ConfirmPurchase", "Level {value}", yes, "<b>20</b>", 2.5f); },
		{{"pay", "yes"}, {"close", ""}}, true, {"<b>20</b>"}},
	Kind{"Retry", [](auto& p, auto yes, auto no) { p.OpenDialRetry("RetryMission", "RetryMissionDesciption", 100, 0, yes, no, "Retry", true); },
		{{"pay", "yes"}, {"close", "no"}}, false, {"Have another go"}},
	Kind{"GemsToCash", [](auto& p, auto yes, auto) { p.OpenDialogGemsToCash("ConfirmPurchase", yes, "20 gems", "5,000"); },
		{{"pay", "yes"}, {"close", ""}}, true, {"20 gems", "5,000"}},
	Kind{"WatchAds", [](auto& p, auto yes, auto no) { p.OpenDialogForWatchAds("Failed", "WantToTryAgain", yes, no, "Retry", ""); },
		{{"pay", "yes"}, {"cancel", "no"}, {"close", "no"}}, false, {"Try again"}}
), [](const auto& info) { return std::string(info.param.name); });
// clang-format on

TEST_F(PopupsTest, NeedNoMouse) {
	// Holds the key for two frames and waits two more after its release, so that both changes are
	// noticed.
	const auto key = [this](const char* control) {
		engine::Input::Current().Press(control);
		Frames(2);
		engine::Input::Current().Release(control);
		Frames(2);
	};
	Popups().OpenDialogDoubleOption("Abandon", "", Note("yes "), Note("no "));
	Frames(2);
	// Chooses with the keyboard and confirms with the gamepad, to show that the two can be mixed.
	key("<Keyboard>/rightArrow");
	key("<Keyboard>/rightArrow");
	key("<Gamepad>/buttonSouth");
	EXPECT_EQ(heard, "yes ");
	Popups().OpenDialogInsufficientCurrency("Error", "", Note("pay "), "Go");
	Frames(2);
	// Escape takes the way out: "pay " is missing from every later check of what was heard.
	key("<Keyboard>/escape");
	EXPECT_EQ(Title(), "none");
	Popups().OpenDialogSingleOption("Error", "", Note("ok "));
	Wait(0.5);
	key("<Keyboard>/enter");
	// A second Enter must not answer again; the word is expected once.
	key("<Keyboard>/enter");
	EXPECT_EQ(heard, "yes ok ");
	Popups().OpenDialogForWatchAds("Failed", "WantToTryAgain", Note("again "), Note("no "), "Retry", "");
	Wait(0.5);
	key("<Keyboard>/enter");
	key("<Keyboard>/enter");
	EXPECT_EQ(heard, "yes ok again ") << "keys begin at what it asks for, not at the way out";
	Popups().OpenDialogWarning("Abandon", "", Note("gone "), "Quit", "Stay");
	Wait(0.5);
	key("<Keyboard>/enter");
	key("<Keyboard>/enter");
	// Enter still closes the warning, but through the button that keeps things as they are, so
	// "gone " is not heard.
	EXPECT_EQ(heard, "yes ok again ") << "unless it can't be taken back";
	EXPECT_EQ(Title(), "none");
}

TEST_F(PopupsTest, MessagesFillInTheirNumbers) {
	engine::Localization::Get().SetTable("GameStrings", "en",
										 {{"offer", "{GE} gems or {EN} energy"}, {"sale", "worth {value:0.0}"}});
	// 100 fills {GE} and 7 fills {EN}. In the sale below, the format 0.0 turns 2.5f into "2.5".
	Popups().OpenDialRetry("", "offer", 100, 7, {}, {}, "", false);
	EXPECT_EQ(TextOf("message"), "100 gems or 7 energy");
	Popups().CloseDialog();
	Popups().OpenDialPay("", "sale", {}, "", 2.5f);
	EXPECT_EQ(TextOf("message"), "worth 2.5");
	// Gives up the strings set above, so that other tests don't read them.
	engine::Localization::Get().Forget();
}

TEST_F(PopupsTest, ShowWhatAnotherTryTakes) {
	for (const bool costs : {false, true}) {
		Popups().OpenDialRetry("", "", 0, 0, Note("again "), {}, "Retry", costs);
		EXPECT_EQ(The("pay").Find("icon")->IsActive(), costs);
		// Closed before the next round, or the second popup would wait in the queue and the first
		// one's icon would be read again.
		Popups().CloseDialog();
	}
}

TEST_F(PopupsTest, CanPointAtTheButtonThatPays) {
	Popups().OpenDialogStorageFull("", "", "", Note("paid"));
	Frames(30);
	Popups().HighlightBuyButton();
	EXPECT_TRUE(Sees("hand"));
	// The same kind of popup normally closes by its backdrop; while the button is pointed at, that
	// tap must not get through.
	EXPECT_FALSE(Tap("background"));
	EXPECT_TRUE(Tap("pay"));
	EXPECT_EQ(heard, "paid");
	// Paying closes the popup but the hand is ended separately, and it has to be gone without
	// another frame.
	IndicatorSystem::Instance().End();
	EXPECT_FALSE(Sees("hand"));
}

TEST_F(PopupsTest, GiveTheirButtonsByName) {
	// Gives null both while no popup is open and, as the last check shows, for a member that isn't
	// a button.
	EXPECT_EQ(Popups().GetButtonRefelction("_payButton"), nullptr);
	Popups().OpenDialogStorageFull("", "", "", {});
	EXPECT_EQ(Popups().GetButtonRefelction("_payButton"), The("pay").Get<engine::Button>());
	EXPECT_EQ(Popups().GetButtonRefelction("_title"), nullptr);
}

}  // namespace
}  // namespace game
