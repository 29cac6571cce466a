/*
 * Opens each screen and popup of a table in a running city and checks that it fits. One test takes
 * every look through several screen sizes and two languages, using ExpectRoom for texts and edges
 * and ExpectRoomForThumbs for touch, and can write pictures as it goes. The other turns the screen
 * and back and compares the widths of the controls. In both, OpenCity comes before the look's
 * opener, because the openers use instances such as UIManager and DialogMenuMaster without
 * checking them.
 */
#include <filesystem>

#include "engine/render/Image.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Selectable.h"
#include "engine/ui/SpriteAsset.h"
#include "engine/window/Window.h"
#include "game/account/profile/EnergySystem.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/AdCard.h"
#include "game/ui/PhoneBuzz.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/UIManager.h"
#include "game/ui/map/WorldMap.h"
#include "tests/game/ui/CityInterfaceTest.h"
#include "tests/game/ui/ScreenRoom.h"

namespace game {
namespace {

// At namespace scope, so that a lambda without captures can still use it in the table.
const PhoneBuzzNotifcation News("Buzz_NewMission");
DialogMenuMaster& Ask() {
	return *DialogMenuMaster::Instance;
}
// Does nothing, but counts as an action: a popup may leave out a button that has none, as the
// currency popup does with its pay button, and then less would be measured.
void Act() {}
// Spawned under the UIManager's object, so it becomes part of the interface already on the screen.
void Show(const char* screen) {
	engine::Content::Load<engine::Template>(screen).Spawn(&UIManager::Instance->Owner());
}

// With somebody in the city who has chosen a place.
void ShowMap() {
	// Puts a template into the content under a made-up name, so that somebody can be spawned
	// without a file for them. They are in the city before the map opens.
	engine::Content::Put("template", "somebody",
						 {{"name", "Somebody"},
						  {"position", {40, 0, 20}},
						  {"rotation", {0, 60, 0}},
						  {"PointOfIntreset", {{"_iconType", "Player"}, {"_dynamic", true}, {"autoInit", true}}}});
	engine::Content::Load<engine::Template>("somebody").Spawn();
	UIManager::Instance->OpenWorldMap();
	// Clicks the tool shop's icon so that the map is seen with a place chosen. Should no icon
	// carry that name, the map simply stays without one.
	for (const auto& [id, icon] : WorldMap::Instance->Icons()) {
		if (icon->Name() == "Place_ToolShop") icon->Get<engine::Button>()->Click();
	}
}

// For the pages of the settings: pauses first, since that opens the settings, then clicks the
// button that leads to the page. The name must exist below the UIManager, as the result of the
// search is used unchecked.
void Press(const char* button) {
	UIManager::Instance->PauseGame();
	UIManager::Instance->Owner().FindDeep(button)->Get<engine::Button>()->Click();
}

void ShowEnergy() {
	// The energy system is made and filled before the click that opens its screen.
	EnergySystem::CreateInstance();
	EnergySystem::Instance->Init(200, 24);
	UIManager::Instance->Owner().FindDeep("energy")->Get<engine::Button>()->Click();
}

// Every screen and popup as the game shows it.
struct Look {
	// Also names the picture files, and the tests once its hyphens are replaced.
	const char* name;
	void (*open)();
};
void PrintTo(const Look& look, std::ostream* out) {
	*out << look.name;
}
// clang-format off
const Look Looks[] = {
	{"hud", [] { PhoneBuzz::Instance->ShowNotification(News); }},
	{"phone", [] { PlayerHUD::Current()->OpenPhoneMenu(); }},
	{"map", ShowMap},
	{"settings", [] { UIManager::Instance->PauseGame(); }},
	{"settings-driving", [] { Press("toDriving"); }},
	{"settings-account", [] { Press("toAccount"); }},
	{"energy", ShowEnergy},
	{"delete-account", [] { Show("DeleteAccountDialog"); }},
	{"select-language", [] { Show("SelectLanguageDialog"); }},
	{"notifications", [] { Show("NotificationPermissionDialog"); }},
	{"change-name", [] { Ask().CreateChangeNameDialog(); }},
	{"advertisement", [] { engine::Content::Load<engine::Template>("AdCard").Spawn<AdCard>().Begin(true); }},
	{"main-menu", [] { engine::Scenes::Get().Load("MainMenu", engine::Scenes::Mode::Added); }},
	{"loading", [] { UIManager::Instance->OpenLoadingScreen(); }},
	{"popup-single", [] { Ask().OpenDialogSingleOption("Error", "LoginFailed"); }},
	{"popup-double", [] { Ask().OpenDialogDoubleOption("NetworkError", "ServerConnectionFailed", Act, Act, "RetryConnectionFailed", "Quit"); }},
	{"popup-currency", [] { UIManager::OpenDialogInsufficientCurrency(); }},
	{"popup-storage", [] { Ask().OpenDialogStorageFull("StorageFull_Title", "StorageFull_Description", "StorageFull_Button", {}); }},
	{"popup-input", [] { Ask().OpenDialogWithInputOption("PlayerName", Act, "Submit", "Cancel"); }},
	{"popup-image", [] { Ask().OpenDialogWithImage("EditorUnlocked", "EditorDescription", {std::shared_ptr<void>(), &engine::Content::Load<engine::Sprite>("trophy")}); }},
	{"popup-rewards", [] { Ask().OpenDialogRewards("YourRewards", "DailyRewardDescription", {"Gems:30", "Money:500", "SkipIts:2"}); }},
	{"popup-mission", [] { Ask().OpenMissionInf("Missions", "MobileDescription", 500, 100); }},
	{"popup-ad", [] { Ask().OpenDialAd("Ad_En_Title", false, "", 10, Act, "FreeStore", Act); }},
	{"popup-skipit", [] { Ask().OpenDialAd("Ad_En_Title", true, "<sprite name=\"SkipIts\">1/3", 10, Act, "FreeStore", Act); }},
	{"popup-pay", [] { Ask().OpenDialPay("HireEditor", "HireEditorDescription", Act, "<sprite name=\"gems\"> 120", 1); }},
	{"popup-retry", [] { Ask().OpenDialRetry("RetryMission", "RetryMissionDesciption", 100, 0, Act, Act, "Retry", true); }},
	{"popup-cash", [] { Ask().OpenDialogGemsToCash("ConfirmPurchase", Act, "<sprite name=\"gems\"> 120", "25,000"); }},
	{"popup-watch", [] { Ask().OpenDialogForWatchAds("Failed", "WantToTryAgain", Act, Act, "Retry", ""); }},
};
// clang-format on

constexpr glm::ivec2 Sizes[] = {{1920, 1080}, {2400, 1080}, {1440, 1080}, {1080, 1920}};

class ScreenLooks : public CityInterfaceTest, public testing::WithParamInterface<Look> {
protected:
	// How large each control is on the screen.
	std::map<std::string, float> Widths() {
		// Keyed by the path in the scene, so of two controls with the same path only the later one
		// is kept.
		std::map<std::string, float> widths;
		for (engine::Selectable* control : world.FindAll<engine::Selectable>()) {
			const engine::RectTransform& rect = *engine::RectTransform::Of(control->Owner());
			// Right edge minus left edge in screen pixels, rounded to whole ones; heights are not
			// compared.
			widths[PathOf(control->Owner())] = std::round(rect.ToScreen(rect.Size()).x - rect.ToScreen({0, 0}).x);
		}
		return widths;
	}
};

TEST_P(ScreenLooks, FitEveryScreenInBothLanguages) {
	// With CITY_PICTURES set they can be looked at.
	const bool drawn = std::getenv("CITY_PICTURES");
	// Stays empty in a normal run, and then only the Interface is told the size. With pictures
	// wanted, the offscreen window is resized instead.
	std::optional<engine::Window> window;
	if (drawn) {
		window.emplace(engine::WindowOptions{.size = {2400, 1080}, .offscreen = true});
		std::filesystem::create_directory("pictures");
	}
	// Progress is set before the city opens and the title award after it, but both before the
	// look's opener, so the layouts are measured with them in place.
	PlayerData::Current().SetPlayerXpData(3, 9, 15);
	OpenCity();
	GameManager::Instance->levelAwardContainer.awards = {
		{{0, "Title_RisingStar", rules::AwardType::PlayerTitle, ""}, {}}};
	GameManager::Instance->TitleChanged(0);
	GetParam().open();
	// The look is opened once and stays open through four sizes in two languages, eight layouts,
	// so it has to adapt while it is showing.
	for (const glm::ivec2 size : Sizes) {
		for (const int language : {1, 0}) {
			if (window)
				window->Resize(size);
			else
				engine::Interface::Current().SetScreen(size);
			engine::Localization::Get().Select(language);
			// Eight steps of 0.15 make 1.2 seconds, time for layout and opening movements to
			// settle before anything is measured.
			for (int i = 0; i < 8; ++i) world.Step(0.15);
			const std::string where =
				fmt::format(" on {} x {} in {}", size.x, size.y, engine::Localization::Get().Selected().code);
			// Gets only the width, as controls are checked against the left and right edges and
			// not against top and bottom.
			ExpectRoom(world, where, static_cast<float>(size.x));
			ExpectRoomForThumbs(world, where);
			if (window)
				window->Picture().Write(fmt::format("pictures/{}-{}-{}.png", GetParam().name, size.x,
													engine::Localization::Get().Selected().code));
		}
	}
}

TEST_P(ScreenLooks, AreTheSameAgainAfterTheScreenWasTurned) {
	OpenCity();
	GetParam().open();
	const auto turn = [&](glm::ivec2 size) {
		engine::Interface::Current().SetScreen(size);
		for (int i = 0; i < 8; ++i) world.Step(0.15);
	};
	turn({1600, 720});
	// Taken after the first turn and not right after opening, so both measurements are of the same
	// size, 1600 x 720.
	const auto before = Widths();
	turn({720, 1600});
	// Back at the first size, each width may differ by 5 percent, so a control 200 wide may be off
	// by 10. One that wasn't there before makes at() throw, while one that has vanished goes
	// unnoticed.
	turn({1600, 720});
	// Some buttons breathe.
	for (const auto& [control, width] : Widths()) EXPECT_NEAR(width, before.at(control), width * 0.05f) << control;
}

INSTANTIATE_TEST_SUITE_P(All, ScreenLooks, testing::ValuesIn(Looks), [](const auto& info) {
	std::string name = info.param.name;
	// GoogleTest allows only letters, digits and underscores in these names, so "popup-ad" becomes
	// "popup_ad".
	std::replace(name.begin(), name.end(), '-', '_');
	return name;
});

}  // namespace
}  // namespace game
