#include "tests/game/ui/CityInterfaceTest.h"
#include "engine/base/Clock.h"
#include "engine/base/StoredSettings.h"
#include "engine/base/Workers.h"
#include "engine/input/Input.h"
#include "engine/render/Sprite.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Scenes.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Sound.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Selectable.h"
#include "game/account/profile/EnergySystem.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/career/board/LeaderBoardEntryUI.h"
#include "game/career/board/LeaderBoardManager.h"
#include "game/core/GameSettings.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/economy/counters/CurrencyBanner.h"
#include "game/online/friends/FriendsManager.h"
#include "game/ui/Phone.h"
#include "game/ui/PhoneBuzz.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/UIManager.h"
#include "game/ui/UIMaster.h"

namespace game {

REGISTER_COMPONENT(SomeApp);

namespace {

TEST_F(CityInterfaceTest, ShowsWhoThePlayerIsAndWhatTheyHave) {
	int ready = 0;
	// The listener has to be there before the city opens, because the event is sent while the
	// interface comes up.
	GlobalEventSystem::Instance->Listen(GEvent::PlayerHUDReady, leaderBoard, [&] { ++ready; });
	OpenCity();
	EXPECT_EQ(ready, 1);
	// SetUp stored "Lina#x7"; what follows the name from the # on is not shown.
	EXPECT_EQ(TextOf("playerName"), "Lina");
	// 12450 is shortened to 12.4K and not rounded up, while 900 further down is written in full.
	EXPECT_EQ(TextOf("money"), "12.4K");
	EXPECT_EQ(TextOf("gems"), "86");
	EXPECT_EQ(TextOf("energy"), "24/35");

	PlayerData::Current().SetMoney(900);
	GameManager::Instance->NameChanged("<b>Sami</b>123");
	GameManager::Instance->levelAwardContainer.awards = {{{0, "Title_Legend", rules::AwardType::PlayerTitle, ""}, {}}};
	// Zero finds the award just put in, shown without its "Title_" prefix; -1 means no title and
	// empties the text.
	GameManager::Instance->TitleChanged(0);
	Frames(1);
	EXPECT_EQ(TextOf("money"), "900");
	EXPECT_EQ(TextOf("playerTitle"), "Legend");
	GameManager::Instance->TitleChanged(-1);
	EXPECT_EQ(TextOf("playerTitle"), "");
}

TEST_F(CityInterfaceTest, HidesBeforeTheFirstScene) {
	PlayerData::Current().onBoardingPhase = OnBoardingPhase::CutScene;
	PlayerData::Current().playerName.clear();
	// Spawned directly instead of through OpenCity, because the first check has to come before any
	// frame has passed.
	engine::Content::Load<engine::Template>("CityInterface").Spawn();
	EXPECT_EQ(TextOf("playerName"), "Username");
	Frames(2);
	EXPECT_FALSE(Sees("playerName"));
}

TEST_F(CityInterfaceTest, StepsAsideForAShop) {
	OpenCity();
	for (const auto& [opened, closed] : {std::pair{GEvent::ToolsShopOpened, GEvent::ToolsShopClosed},
										 std::pair{GEvent::CarShopOpened, GEvent::CarShopClosed}}) {
		// No frame passes between an event and its check, so the interface has to hide and return
		// within the call itself.
		GlobalEventSystem::Instance->CallEvent(opened);
		EXPECT_FALSE(Sees("playerName"));
		GlobalEventSystem::Instance->CallEvent(closed);
		EXPECT_TRUE(Sees("playerName"));
	}
}

TEST_F(CityInterfaceTest, ThePhoneOpensItsAppsAndKnowsTheirLocks) {
	// OpenCity ends by checking the locks, so the app must be locked before it is called.
	leaderBoard->IsLocked = true;
	OpenCity();
	EXPECT_TRUE(Tap("phoneButton"));
	EXPECT_TRUE(Sees("studio"));
	EXPECT_FALSE(Sees("leaderboard"));
	ThePhone().UnlockIcon(AppType::Leaderboard);
	EXPECT_TRUE(Tap("leaderboard"));
	EXPECT_TRUE(leaderBoard->IsActive());
	// Waits for the fade before reading, since the checks below want exactly 0 and 1, not a value
	// on the way.
	const auto shown = [&] {
		Wait(0.3);
		return The("menu").Get<engine::CanvasGroup>()->Alpha();
	};
	EXPECT_EQ(shown(), 0) << "the app's screen lies over the city alone";
	// Switching the app's object off is how the phone learns that the app was closed.
	leaderBoard->Owner().SetActive(false);
	EXPECT_EQ(shown(), 1);
	EXPECT_TRUE(Tap("homeBar"));
	EXPECT_FALSE(Sees("studio"));
}

TEST_F(CityInterfaceTest, ThePhoneSaysWhereSomethingWaits) {
	OpenCity();
	leaderBoard->waits = true;
	const auto alerts = [&] { return The("phoneButton").Find("badge")->IsActive(); };
	PlayerData::Current().onBoardingPhase = OnBoardingPhase::InitialMissions;
	ThePhone().CheckNotifications();
	EXPECT_FALSE(alerts()) << "not before the phone is the player's";
	PlayerData::Current().onBoardingPhase = OnBoardingPhase::VideoEditor;
	// The event has to make the phone look for news by itself; unlike above, CheckNotifications
	// isn't called here.
	GlobalEventSystem::Instance->CallEvent(GEvent::FollowersGained);
	Frames(15);
	EXPECT_TRUE(alerts());
	ThePhone().OpenPhoneMenu();
	// The same news marks both the button in the city and the app's own tile.
	EXPECT_TRUE(The("leaderboard").Find("tile/badge")->IsActive());
	leaderBoard->waits = false;
	ThePhone().CheckNotifications();
	EXPECT_FALSE(alerts());
}

TEST_F(CityInterfaceTest, ShortMessagesComeOneAfterTheOther) {
	OpenCity();
	const PhoneBuzzNotifcation missions("Buzz_NewMission"), store("Buzz_StoreUnlocked");
	std::string heard;
	PhoneBuzz& buzz = *PhoneBuzz::Instance;
	buzz.ShowNotification(
		missions, [&] { heard += "missions "; }, 2);
	buzz.ShowNotification(
		store, [&] { heard += "store "; }, 2);
	// The store message is still waiting at this point, so asking again must not queue it a second
	// time.
	buzz.ShowNotification(store);
	Wait(0.5);
	EXPECT_FALSE(Sees("toast")) << "first the phone shakes";
	EXPECT_EQ(SoundManager::Instance->ActiveEmitters().size(), 1u) << "and buzzes";
	EXPECT_NE(The("phoneButton").LocalRotation(), glm::quat(1, 0, 0, 0));
	Wait(1);
	EXPECT_EQ(TextOf("toast"), "New missions are waiting. Open your phone!");
	// About 4.2 seconds after the start the first message has had its time and the second has
	// taken its place.
	Wait(2.7);
	EXPECT_EQ(TextOf("toast"), "The store is open. Take a look!");
	// This brings the second message to at least 4.7 seconds on screen, although it was asked for
	// with 2.
	Wait(4.7);
	EXPECT_TRUE(Sees("toast")) << "one that waited stays for five seconds";
	Wait(1);
	EXPECT_FALSE(Sees("toast"));
	Wait(2);
	EXPECT_FALSE(Sees("toast")) << "asked for twice, shown once";
	// The callback of the first message has run. The one passed with the store message, which had
	// to wait, has not.
	EXPECT_EQ(heard, "missions ");

	EXPECT_TRUE(Tap("phoneButton"));
	buzz.ShowNotification(store);
	// While the phone is open the message is held back, not dropped: it appears within 2.8 seconds
	// of the phone being closed.
	Wait(9);
	EXPECT_FALSE(Sees("toast")) << "nobody could read it";
	EXPECT_TRUE(Tap("homeBar"));
	Wait(2.8);
	EXPECT_EQ(TextOf("toast"), "The store is open. Take a look!");
	// Opening the phone while the toast is showing counts as reading it, so it doesn't return when
	// the phone closes.
	EXPECT_TRUE(Tap("phoneButton"));
	Wait(0.5);
	EXPECT_TRUE(Tap("homeBar"));
	Wait(0.5);
	EXPECT_FALSE(Sees("toast")) << "it has been read";

	buzz.ShowNotification(
		missions, [&] { heard += "again"; }, 2);
	// After 0.3 seconds the phone is still shaking, so the interface is hidden before the first
	// message could appear. It has to start over once the interface is back.
	Wait(0.3);
	UIManager::Instance->HideUI();
	buzz.ShowNotification(store, {}, 2);
	Wait(3);
	UIManager::Instance->ShowUI();
	Wait(1.2);
	EXPECT_EQ(TextOf("toast"), "New missions are waiting. Open your phone!") << "nobody could read it yet";
	// Four more seconds see the first message through. Hiding the interface now interrupts the
	// second one, which is therefore the one to come back.
	Wait(4);
	UIManager::Instance->HideUI();
	Wait(0.5);
	UIManager::Instance->ShowUI();
	Wait(1.2);
	EXPECT_EQ(TextOf("toast"), "The store is open. Take a look!") << "the first has been read";
	// The callback that would add "again" has not run, since its message was held up by the hidden
	// interface.
	EXPECT_EQ(heard, "missions ");
}

TEST_F(CityInterfaceTest, AMessageIsNoNewsToWhoeverHasOpenedItsApp) {
	OpenCity();
	const PhoneBuzzNotifcation board("Notice_Leaderboard", "", AppType::Leaderboard);
	PhoneBuzz::Instance->ShowNotification(board);
	EXPECT_TRUE(Tap("phoneButton"));
	EXPECT_TRUE(Tap("leaderboard"));
	leaderBoard->Owner().SetActive(false);
	EXPECT_TRUE(Tap("homeBar"));
	// Looks every half second for six seconds; a single look at the end would miss a toast that
	// had come and gone.
	for (int i = 0; i < 12; ++i) {
		Wait(0.5);
		EXPECT_FALSE(Sees("toast"));
	}
}

TEST_F(CityInterfaceTest, OnTheBoardPlayersFindTheirOwnFace) {
	OpenCity();
	const auto photo = engine::Sprite::Of(engine::Image(8, 8, engine::Colour::White()));
	UIManager::Instance->ChangePlayerPic(photo);
	auto& row = engine::Content::Load<engine::Template>("ui/game/career/BoardRow")
					.Spawn<LeaderBoardEntryUI>(&UIManager::Instance->Owner());
	// The last argument marks the row as the player's own, so it has to show the picture just set
	// and not the older one named in the entry.
	row.Configure({"Lina", "0", "an older picture", "lina"}, 7, true);
	EXPECT_EQ(row.Owner().FindDeep("face")->Get<engine::Picture>()->GetSprite()->texture, photo->texture);
}

TEST_F(CityInterfaceTest, AHundredWhoWantToBeFriendsBuzzTwiceAndNotOnceTheyAreAnswered) {
	OpenCity();
	const auto ask = [](const std::string& name) {
		rules::PlayerMiniProfileResult profile;
		profile.PlayerName = name;
		FriendsManager::FriendRequestReceived(name, profile);
	};
	for (int i = 0; i < 100; ++i) ask("Omar" + std::to_string(i));
	// The hundred requests lead to two toasts: one for the first name, then one that sums up the
	// others. After that nothing more may come.
	Wait(1.5);
	EXPECT_TRUE(TextOf("toast").starts_with("Omar0 wants"));
	Wait(6);
	EXPECT_TRUE(TextOf("toast").starts_with("Several people"));
	Wait(6);
	EXPECT_FALSE(Sees("toast"));

	// Emptying this data stands for having answered the requests. The frames after it let the
	// interface notice before the next one arrives.
	FriendsManager::friendsData.clear();
	Frames(2);
	ask("Sami");
	Frames(2);
	EXPECT_TRUE(Tap("phoneButton"));
	Wait(1);
	// The request is answered while the phone is open and its message is held back, so closing the
	// phone has nothing left to show.
	FriendsManager::friendsData.clear();
	Frames(2);
	EXPECT_TRUE(Tap("homeBar"));
	Wait(3);
	EXPECT_FALSE(Sees("toast")) << "the player knows: they have answered";
}

TEST_F(CityInterfaceTest, ThePauseMenuChangesTheSettings) {
	OpenCity();
	EXPECT_TRUE(Tap("pause"));
	EXPECT_EQ(engine::Clock::Scale(), 0);
	EXPECT_TRUE(Tap("music"));
	EXPECT_FALSE(GameSettings::Instance->SettingsData.useMusic);
	EXPECT_TRUE(Tap("sound"));
	EXPECT_TRUE(UIMaster::Instance().Get<engine::AudioSource>()->IsMuted()) << "buttons, too, are quiet now";
	// The stored text is checked as well as the live setting, because it is what the next start of
	// the game reads.
	EXPECT_TRUE(engine::StoredSettings::GetText("GameSettingsData").find("\"useSfx\":false") != std::string::npos)
		<< "and tomorrow";
	EXPECT_TRUE(Tap("high"));
	EXPECT_EQ(GameSettings::Instance->SettingsData.graphicsSettings, GraphicsSettings::High);
	int changes = 0;
	GameSettings::Instance->OnLanguageUpdated.Add(leaderBoard, [&] { ++changes; });
	// "Player" is the name of someone who has not chosen one, so it is translated with the rest of
	// the interface, unlike a chosen name.
	PlayerData::Current().playerName = "Player";
	EXPECT_TRUE(Tap("arabic"));
	EXPECT_EQ(changes, 1);
	EXPECT_EQ(TextOf("resume"), "العودة إلى المدينة");
	EXPECT_EQ(TextOf("playerName"), "لاعب") << "who has chosen no name";
	EXPECT_TRUE(Tap("toDriving"));
	The("controlsType").Get<engine::DropDown>()->SetValue(1);
	// The choice has to be found again after CreateInstance, not just in the instance that was
	// there when it was made.
	GameManager::CreateInstance();
	EXPECT_EQ(GameManager::Instance->gameplaySettings.CarControlId, 1) << "the stick stays on its side";
	EXPECT_TRUE(Tap("resume"));
	EXPECT_EQ(engine::Clock::Scale(), 1);
	EXPECT_FALSE(Sees("resume"));
}

// Whatever is begun there while the clock stands still never ends.
TEST_F(CityInterfaceTest, ThePauseMenuCoversEvenBalancesThatAScreenHasLifted) {
	OpenCity();
	The("currencies").Get<CurrencyBanner>()->ActiveSortingOrder();
	Frames(2);
	EXPECT_TRUE(Tap("pause"));
	// Tap reports false when something lies over the control, which shows that the menu is above
	// the lifted balances.
	EXPECT_FALSE(Tap("gems"));
}

// What they lead to would open beneath it.
TEST_F(CityInterfaceTest, BalancesCanBeReadOverTheQuestionForEnergyButNotPressed) {
	OpenCity();
	DialogMenuMaster& popups = *DialogMenuMaster::Instance;
	popups.OpenDialAd("Ad_En_Title", false, "", 10, {}, "FreeStore", {});
	Frames(2);
	EXPECT_GT(The("currencies").Get<engine::Canvas>()->SortOrder(), popups.Get<engine::Canvas>()->SortOrder());
	// Lying higher is not enough to be pressed: the balances are drawn above the dialog, yet the
	// tap is refused until the dialog closes.
	EXPECT_FALSE(Tap("gems"));
	popups.CloseDialog();
	Frames(2);
	EXPECT_TRUE(Tap("gems"));
}

TEST_F(CityInterfaceTest, OneKeyPausesAndGoesOn) {
	OpenCity();
	// Each press is held for three frames and may switch the menu just once, so the state has to
	// alternate: open, closed, open.
	for (const bool open : {true, false, true}) {
		engine::Input::Current().Press("<Keyboard>/escape");
		Frames(3);
		engine::Input::Current().Release("<Keyboard>/escape");
		Frames(2);
		EXPECT_EQ(Sees("resume"), open);
	}
}

TEST_F(CityInterfaceTest, KeysAloneReachEverythingThatLiesOverTheCity) {
	OpenCity();
	// Down for three frames and up for three, so that each press is over before the next begins.
	const auto press = [this](const char* key) {
		engine::Input::Current().Press(key);
		Frames(3);
		engine::Input::Current().Release(key);
		Frames(3);
	};
	press("<Keyboard>/enter");
	EXPECT_FALSE(Sees("studio")) << "whoever walks presses nothing on the screen";
	press("<Keyboard>/tab");
	press("<Keyboard>/enter");
	EXPECT_TRUE(Sees("studio")) << "it begins at the phone";
	EXPECT_EQ(engine::Focus::Current().Selected(), The("mission").Get<engine::Selectable>());
	// Escape closes the phone and also ends the choosing by keys, which is why the enter that
	// follows does nothing.
	press("<Keyboard>/escape");
	EXPECT_FALSE(Sees("studio"));
	press("<Keyboard>/enter");
	EXPECT_FALSE(Sees("studio")) << "the player is back in the city";

	// The same path on a gamepad: select starts choosing at the phone, one step down leads to the
	// map, south opens it and east goes back.
	press("<Gamepad>/select");
	press("<Gamepad>/dpad/down");
	press("<Gamepad>/buttonSouth");
	EXPECT_TRUE(Sees("zoomIn"));
	press("<Gamepad>/buttonEast");
	EXPECT_FALSE(Sees("zoomIn"));
	engine::Input::Current().GamepadDisconnected(0);
	EXPECT_TRUE(Sees("resume")) << "nobody can walk on";
	// The first escape closes the pause menu, tab starts choosing, and the second escape ends just
	// that. Only a third one pauses again.
	press("<Keyboard>/escape");
	press("<Keyboard>/tab");
	press("<Keyboard>/escape");
	EXPECT_FALSE(Sees("resume")) << "one step back at a time";
	press("<Keyboard>/escape");
	EXPECT_TRUE(Sees("resume"));

	press("<Keyboard>/escape");

	// What is running comes before the phone.
	engine::Object& card = *The("MissionInterface").FindDeep("card");
	card.SetActive(true);
	// With a mission card showing, tab starts there, and the phone button is one step to the
	// right.
	press("<Keyboard>/tab");
	EXPECT_EQ(engine::Focus::Current().Selected(), card.Get<engine::Selectable>());
	press("<Keyboard>/rightArrow");
	EXPECT_EQ(engine::Focus::Current().Selected(), The("phoneButton").Get<engine::Selectable>());
}

TEST_F(CityInterfaceTest, EnergyTellsWhenItComesBack) {
	engine::Clock::SetUtc(engine::Clock::UtcNow());  // it moves with the frames, however long they take
	EnergySystem::CreateInstance();
	// 200 seconds until the next point, with 24 in hand. That is 3m 20s, and the first frames
	// already take it to 3m 19s.
	EnergySystem::Instance->Init(200, 24);
	OpenCity();
	Frames(2);
	EXPECT_EQ(TextOf("timer"), "3m 19s");
	EXPECT_TRUE(Tap("energy"));
	EXPECT_EQ(TextOf("nextPoint"), "One more in 3m 19s");
	// Eleven of 35 points are missing: the next takes 3m 19s and the other ten about six minutes
	// each, together a little over 63 minutes.
	EXPECT_EQ(TextOf("allPoints"), "Full in 1h 03m");
	// This point lies beside the bubble with the times; a touch there has to close it.
	engine::Input::Current().TouchBegan(1, {300, 700});
	Frames(2);
	engine::Input::Current().TouchEnded(1, {300, 700});
	Frames(2);
	EXPECT_FALSE(Sees("nextPoint")) << "a tap beside it closes it";

	PlayerData::Current().energy = EnergySystem::maxEnergy;
	// The energy is written straight into the field, so the change has to be announced by hand
	// before the timer can react to it.
	GameManager::Instance->CallEnergyChange();
	EXPECT_FALSE(Sees("timer"));
}

TEST_F(CityInterfaceTest, NothingHidesBehindTheNotchInEitherLanguage) {
	engine::Interface::Current().SetScreen({2400, 1080});
	engine::Interface::Current().SetSafeArea({{120, 0}, {2400, 1080}});  // at the left
	OpenCity();
	// Gives the left and right edge of an element in screen pixels, taken from two opposite
	// corners of its rectangle.
	const auto sides = [this](const char* name) {
		const engine::RectTransform& rect = *The(name).Get<engine::RectTransform>();
		return glm::vec2(rect.ToScreen({0, 0}).x, rect.ToScreen(rect.Size()).x);
	};
	// The layout is mirrored between the languages, so the smaller left edge and the larger right
	// edge of two elements are checked, whichever of them lies there.
	for (const int language : {1, 0}) {
		GameSettings::Instance->SetLanguage(language, false);
		Frames(5);
		EXPECT_GE(std::min(sides("picture").x, sides("phoneButton").x), 120) << language;
		EXPECT_GT(std::max(sides("picture").y, sides("pause").y), 2300) << "no room is lost on the other side";
		ThePhone().OpenPhoneMenu();
		Frames(5);
		// Buttons keep out of the notch, but the dimmed background must reach under it, to x = 0
		// or beyond.
		EXPECT_LE(sides("background").x, 0) << "the city is dimmed up to its edge";
		ThePhone().ClosePhoneMenu();
	}
}

TEST_F(CityInterfaceTest, TheMainMenuGoesWithItsSceneAndComesBack) {
	// A scene without any objects, so that a menu still seen there could only be left over from
	// the scene before.
	engine::Content::Put("scene", "Town", {{"roots", engine::Json::array()}});
	for (const char* scene : {"MainMenu", "Town", "MainMenu"}) {
		engine::Scenes::Get().Load(scene);
		Frames(5);
		EXPECT_EQ(Sees("play"), std::string_view(scene) == "MainMenu");
	}
}

TEST_F(CityInterfaceTest, MoneyThatIsMissingLeadsToTheStoreOnceThePlayerKnowsIt) {
	OpenCity();
	UIManager::OpenDialogInsufficientCurrency();
	EXPECT_EQ(TextOf("pay"), "Go to the store");
	EXPECT_TRUE(Tap("close"));
	// In this phase the dialog still tells that money is missing, but offers no way to the store.
	PlayerData::Current().onBoardingPhase = OnBoardingPhase::Store;
	UIManager::OpenDialogInsufficientCurrency();
	EXPECT_EQ(TextOf("title"), "Not enough");
	EXPECT_FALSE(Sees("pay"));
}

TEST_F(CityInterfaceTest, DoorsAndPaymentsAreHeardByWhoeverStandsStill) {
	OpenCity();
	engine::Sound& sound = engine::Sound::Current();
	// Opened without a device, the speakers can still be listened to, which lets the test measure
	// what would be heard.
	sound.Open(engine::Loudspeakers::OpenSilently());
	// Returns the loudest sample of thirty short stretches of 0.05 seconds. Footsteps are stopped
	// in each round, because they would otherwise count as the sound being tested.
	const auto listen = [&] {
		Frames(1);
		engine::Workers::Finish();  // it is made only now
		float loudest = 0;
		for (int i = 0; i < 30; ++i) {
			for (const Sounds steps : {Sounds::PlayerSprintingSound, Sounds::PlayerWalkingSound})
				SoundManager::Instance->StopSound(steps);
			Frames(3);
			for (const float value : sound.Speakers()->Listen(0.05)) loudest = std::max(loudest, std::abs(value));
		}
		return loudest;
	};
	EXPECT_LT(listen(), 0.001f);
	GlobalEventSystem::Instance->CallEvent(GEvent::PlayerEnteredHouse);
	EXPECT_GT(listen(), 0.02f) << "the door";
	// A second listening with no new event makes sure that the door has faded and can't be taken
	// for a payment.
	EXPECT_LT(listen(), 0.001f);
	// From 12450 up to 12600 makes no sound; from there down to 12000 does. The direction of the
	// change decides, not the amount.
	PlayerData::Current().SetMoney(12600);
	EXPECT_LT(listen(), 0.001f) << "a gift";
	PlayerData::Current().SetMoney(12000);
	EXPECT_GT(listen(), 0.02f) << "a price";
}

TEST_F(CityInterfaceTest, NotificationsAreAskedForUntilTheyAreAllowed) {
	OpenCity();
	UIManager::Instance->RequestNotificationDialog();
	EXPECT_TRUE(Tap("allow"));
	EXPECT_FALSE(Sees("allow"));
	// Once allowed, the same request must not open the dialog again.
	UIManager::Instance->RequestNotificationDialog();
	EXPECT_FALSE(Sees("allow"));
}

TEST_F(CityInterfaceTest, OneHideEndsAnyNumberOfLoadingScreens) {
	OpenCity();
	UIManager::Instance->OpenLoadingScreen();
	UIManager::Instance->OpenLoadingScreen();
	EXPECT_EQ(TextOf("LoadingScreen"), "Loading…");
	EXPECT_FALSE(Tap("phoneButton"));
	// The screen was opened twice and is closed once: openings are not counted, so a single call
	// has to free the city.
	UIManager::Instance->CloseLoadingScreen();
	EXPECT_TRUE(Tap("phoneButton"));
}

}  // namespace
}  // namespace game
