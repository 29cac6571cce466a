/*
 * Spawns the city's screens from templates and decides in every late frame which touch controls
 * are visible. Created builds the car controls, the map and the settings menu, Started the loading
 * screen; Enabled subscribes to shop events, the menu request and the loss of a gamepad, and
 * Disabled undoes that. Calls that turn the touch controls on or off only record a wish in
 * controlsWanted_, which LateFrame combines with the state of Controls. Pausing sets the clock's
 * scale to 0, so leaving the pause has to set it back to 1.
 */
#include "game/ui/UIManager.h"

#include "engine/base/Clock.h"
#include "engine/base/Console.h"
#include "engine/base/StoredSettings.h"
#include "engine/content/Template.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Picture.h"
#include "engine/vehicle/Car.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/CloudMessagingHandler.h"
#include "game/core/ConstStrings.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/NotificationMaster.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/IPlayerControls.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Pick.h"
#include "game/player/ThrowAim.h"
#include "game/player/controls/ControlUI.h"
#include "game/player/controls/Controls.h"
#include "game/sound/MusicSystem.h"
#include "game/ui/GameSettingsUI.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/Phone.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/UIMaster.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(UIManager);

namespace {

// Accepts null, so callers needn't check whether a screen's template was given.
void Show(engine::Object* part, bool on) {
	if (part) part->SetActive(on);
}

// Gives null for a template that is left out; the members that keep the result stay null and Show
// then ignores them.
engine::Object* Create(const engine::Asset<engine::Template>& screen, engine::Object* parent) {
	return screen ? &screen->Spawn(parent) : nullptr;
}

// Looked up anew at each call, as the character can be missing; null also when it has no
// Player_Pick.
Player_Pick* PlayersHands() {
	const PlayerControllor* player = CityPlayer::Character();
	return player ? player->Get<Player_Pick>() : nullptr;
}

}  // namespace

UIManager::UIManager() = default;
UIManager::~UIManager() = default;

// --- its life

void UIManager::Created() {
	Instance = this;
	notificationMaster = std::make_unique<NotificationMaster>();
	if (carControls) {
		_carControlsContainer = &carControls->Spawn(canvas);
		// First among the canvas's children, like the controls on foot, so that the screens
		// created after it lie above it.
		_carControlsContainer->SetSiblingIndex(0);
		for (ControlUI* control : _carControlsContainer->GetAllInChildren<ControlUI>(true))
			_carUIControls.push_back(control);
		// Needs the list filled just above. It calls ControlTypeChanged and not
		// ChangeCarControlUI, because the id comes from the settings and needn't be stored again.
		ControlTypeChanged(GameManager::Instance->gameplaySettings.CarControlId);
		// Hidden until LateFrame finds the player driving.
		_carControlsContainer->SetActive(false);
	}
	_worldMap = Create(worldMap, canvas);
	Show(_worldMap, false);
	if (settingsMenu) {
		_settingsMenu = &settingsMenu->Spawn<GameSettingsUI>(canvas);
		_settingsMenu->Initialize();
	}
}

// Before this has run, or without the template, opening and closing the loading screen do nothing.
void UIManager::Started() {
	if (!inGameLoadingScreen) return;
	_inGameLoadingScreen = &inGameLoadingScreen->Spawn<InGameLoadingScreen>();
	_inGameLoadingScreen->Init();
}

// What the hub does about an event, for as long as it is enabled.
struct UIManager::Answer {
	GEvent event;
	void (UIManager::*handler)();
};
// Enabled and Disabled both walk this table, so a new row is subscribed and removed without
// further code. Four of the shops share the customization handlers; the car and house shops have
// their own because they also change the music.
const UIManager::Answer UIManager::Answers[] = {
	{GEvent::InterruptNpcSelfie, &UIManager::DisableAim},
	{GEvent::CustomizationShopOpened, &UIManager::OnCustomizationShopOpened},
	{GEvent::ToolsShopOpened, &UIManager::OnCustomizationShopOpened},
	{GEvent::VideoEditorOpened, &UIManager::OnCustomizationShopOpened},
	{GEvent::EmoteShopOpened, &UIManager::OnCustomizationShopOpened},
	{GEvent::CarShopOpened, &UIManager::OnCarShopOpened},
	{GEvent::HouseCustomizationShopOpened, &UIManager::OnHouseCustomizationShopOpened},
	{GEvent::CustomizationShopClosed, &UIManager::OnCustomizationShopClosed},
	{GEvent::ToolsShopClosed, &UIManager::OnCustomizationShopClosed},
	{GEvent::VideoEditorClosed, &UIManager::OnCustomizationShopClosed},
	{GEvent::EmoteShopClosed, &UIManager::OnCustomizationShopClosed},
	{GEvent::CarShopClosed, &UIManager::OnCarShopClosed},
	{GEvent::HouseCustomizationShopClosed, &UIManager::OnHouseCustomizationShopClosed},
};

void UIManager::Enabled() {
	for (const Answer& answer : Answers) GlobalEventSystem::Instance->Listen(answer.event, this, answer.handler);
	engine::Console::Add("Noti", "Show Notifaction Panel", this, &UIManager::RequestNotificationDialog);
	if (_settingsMenu) _settingsMenu->CloseMenu.Add(this, &UIManager::OnPauseClosed);
	engine::Focus::Current().MenuAsked.Add(this, &UIManager::PauseFromTheCity);
	// A lambda can't be named again for removal, so Disabled takes it off with RemoveAll(this).
	engine::Input::Current().GamepadDisconnected.Add(this, [this] {
		// Losing a gamepad pauses only when it was the device in use and no focus area is current;
		// a spare pad that drops out changes nothing.
		const bool plays = engine::Input::Current().InHand() == engine::Device::Gamepad;
		if (plays && !engine::Focus::Current().Area()) PauseFromTheCity();
	});
}

void UIManager::Disabled() {
	if (GlobalEventSystem::Instance) {
		for (const Answer& answer : Answers)
			GlobalEventSystem::Instance->RemoveListener(answer.event, this, answer.handler);
	}
	engine::Console::Remove("Noti");
	if (_settingsMenu) _settingsMenu->CloseMenu.Remove(this, &UIManager::OnPauseClosed);
	engine::Focus::Current().MenuAsked.Remove(this, &UIManager::PauseFromTheCity);
	engine::Input::Current().GamepadDisconnected.RemoveAll(this);
	engine::Clock::SetScale(1);  // who leaves the city from the pause menu takes no stopped clock along
}

void UIManager::Frame() {
	notificationMaster->Update();
}

// --- waiting and messages

void UIManager::OpenLoadingScreen() {
	if (_inGameLoadingScreen) _inGameLoadingScreen->ShowLoadingScreen();
}

void UIManager::CloseLoadingScreen() {
	if (_inGameLoadingScreen) _inGameLoadingScreen->HideLoadingScreen();
}

void UIManager::OpenDialogInsufficientCurrency(rules::AwardType currency) {
	UIMaster::Instance().PlayLoseSound();
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	const bool isGems = currency == rules::AwardType::Gem;
	DialogAction goToStore;
	std::string label;
	// The member PlayerHUD hides the class of the same name, hence `game::` in the type. Before
	// `::` only types and namespaces are looked up, so the call still reaches the class.
	const game::PlayerHUD* city = PlayerHUD::Current();
	// Without a HUD, or before onboarding is finished, action and label both stay empty. Otherwise
	// gems lead to the daily gifts and any other currency to the resources section.
	if (city && PlayerData::Current().FinishedOnBoarding()) {
		const StoreSection section = isGems ? StoreSection::DailyGift : StoreSection::Resources;
		goToStore = {city->Phone(), &Phone::OpenStorePanel, section};
		label = isGems ? "FreeDailyGifts" : keys.Go;
	}
	DialogMenuMaster::Instance->OpenDialogInsufficientCurrency(
		keys.InsufficientCurrency, isGems ? "NotEnoughGems" : keys.NotEnoughCurrency, goToStore, label);
}

void UIManager::RequestNotificationDialog() {
	// Each call spawns a fresh panel while notifications are off; the hub keeps no reference to
	// it.
	if (!CloudMessagingHandler::CheckIfNotificationEnabled()) Create(_notificationPanel, canvas);
}

// --- screens

void UIManager::PauseGame() {
	// Anything that must go on during the pause has to count real time, not the scaled clock. The
	// settings menu must have been created.
	engine::Clock::SetScale(0);
	_settingsMenu->Owner().SetActive(true);
}

void UIManager::PauseFromTheCity() {
	// DisableHud makes the HUD inactive, so a shop that was opened through it also keeps the pause
	// menu away.
	if (PlayerHUD && PlayerHUD->IsActive()) PauseGame();
}

// Also reached through OnPauseClosed when the settings menu reports CloseMenu, so the clock starts
// again whichever way is taken.
void UIManager::UnPauseGame() {
	engine::Clock::SetScale(1);
	_settingsMenu->Owner().SetActive(false);
}

void UIManager::OpenWorldMap() {
	Show(_worldMap, true);
}

void UIManager::OpenStudioPanel() {
	Show(_studioPanel, true);
}

// --- what lies over the city

void UIManager::SetPlayerHud(game::PlayerHUD* playerHUD) {
	PlayerHUD = playerHUD;
	SetPlayerHUDState();
	// A child of the HUD, so it disappears with it. Like the HUD, it is made anew at each call,
	// and `playerHUD` must not be null.
	_studioPanel = Create(studioPanel, &playerHUD->Owner());
	Show(_studioPanel, false);
	Run(AnnounceHud());
}

engine::Routine UIManager::AnnounceHud() {
	// Listeners that subscribe later in the same frame still hear the event.
	co_await engine::EndOfFrame();
	GlobalEventSystem::Instance->CallEvent(GEvent::PlayerHUDReady);
}

// Points the counters back at the HUD after SetPanelState has lent them to another panel.
void UIManager::SetPlayerHUDState() {
	currentPanelState = PlayerHUD.Get();
}

void UIManager::EnableHud() {
	ShowUI();
	// DisableHud leaves this object active and only makes it transparent; activating it here
	// serves a mission UI that was inactive for another reason.
	Show(_missionUI, true);
	ShowMissionUI(true);
}

void UIManager::DisableHud() {
	HideUI();
	ShowMissionUI(false);
}

void UIManager::ShowMissionUI(bool on) {
	engine::CanvasGroup* group = _missionUI ? _missionUI->Get<engine::CanvasGroup>() : nullptr;
	if (!group) return;
	// Transparency alone would leave an unseen panel that still catches touches, so all three
	// values change together.
	group->SetAlpha(on ? 1 : 0);
	group->SetBlocksTouches(on);
	group->SetInteractable(on);
}

void UIManager::HideUI() {
	if (PlayerHUD) PlayerHUD->Owner().SetActive(false);
}

void UIManager::ShowUI() {
	if (PlayerHUD) PlayerHUD->Owner().SetActive(true);
}

// Needs the HUD to be set. The picture is kept as well, so that PlayerPic can give it to screens
// opened later.
void UIManager::ChangePlayerPic(const std::shared_ptr<const engine::Sprite>& pic) {
	playerPic_ = pic;
	for (const auto& image : {PlayerHUD->PlayerImage, PlayerHUD->PlayerImage_Phone}) {
		image->SetSprite(pic);
		// The sign that was there was smaller and had a colour.
		image->SetColour(engine::Colour::White());
		image->SetSpriteSize(1);
	}
}

// --- controls for fingers

void UIManager::GeneratePlayerUI() {
	_playerUIControl = Create(playerUIControl, canvas);
	// The thumb's wide place lies under the buttons, which stand on its side where people read from the right.
	if (_playerUIControl) _playerUIControl->SetSiblingIndex(0);
	Show(_playerUIControl, false);
}

// Has an effect only after GeneratePlayerUI, which creates the controls that are handed the player
// here.
void UIManager::SetupPlayerOnScreenControls(PlayerControllor* playerControllor) {
	if (!_playerUIControl) return;
	for (IPlayerControls* controls : _playerUIControl->GetAllInChildren<IPlayerControls>(true))
		controls->SetPlayerController(playerControllor);
}

// Nothing of the controls lies over a screen, whoever opened it and however.
void UIManager::LateFrame() {
	const Controls& controls = Controls::Current();
	// Both must hold: the game wants controls, and nobody has taken them, as a conversation does
	// with Hold. While driving, only the car's controls then show; on foot, only the player's;
	// when away, neither.
	const bool shown = controlsWanted_ && controls.AreFree();
	const bool driving = controls.Steers() == Controls::Seat::Driving;
	// Nothing of the city can be used from elsewhere.
	const bool away = controls.Steers() == Controls::Seat::Away;
	// std::exchange returns the value of the last frame, so the HUD is switched only when `away`
	// changes. Doing it every frame would bring back a HUD that a shop has just hidden.
	if (std::exchange(away_, away) != away) away ? DisableHud() : EnableHud();
	Show(_playerUIControl, shown && !driving && !away);
	Show(_carControlsContainer, shown && driving);
}

// Sets the same wish as EnableOnScreenControls(false): no event, and the item in hand is left
// alone.
void UIManager::ActivatePlayerHud() {
	controlsWanted_ = true;
}

void UIManager::EnableOnScreenControls(bool callEvent) {
	controlsWanted_ = true;
	if (!callEvent) return;
	GlobalEventSystem::Instance->CallEvent(GEvent::EnableUIControls);
	// The item in hand goes with the controls: enabled here, disabled in DisableUIControls, and in
	// both cases only with `callEvent`.
	if (Player_Pick* hands = PlayersHands()) hands->EnableItem();
}

void UIManager::DisableUIControls(bool callEvent) {
	controlsWanted_ = false;
	if (!callEvent) return;
	GlobalEventSystem::Instance->CallEvent(GEvent::DisableUIControls);
	if (Player_Pick* hands = PlayersHands()) hands->DisableItem();
}

void UIManager::DisableAim() {
	// Expects ThrowAim on the same object as Player_Pick.
	if (Player_Pick* hands = PlayersHands()) hands->Get<ThrowAim>()->DisableAim();
}

// Reaches the controls gathered in Created; without a car template the list is empty and nothing
// happens.
void UIManager::SetCarReference(engine::Car* car) {
	for (ControlUI* control : _carUIControls) control->ControlledCar = car;
}

// Three places have to agree: the controls on screen, the settings in memory, from which the next
// hub's Created reads, and the stored value.
void UIManager::ChangeCarControlUI(int id) {
	ControlTypeChanged(id);
	GameManager::Instance->gameplaySettings.CarControlId = id;
	engine::StoredSettings::SetInt(ConstStrings::PlayerPrefsKeys::CarControls, id);
}

void UIManager::ControlTypeChanged(int id) {
	for (ControlUI* control : _carUIControls) control->OnControlChanged(id);
}

void UIManager::OnCustomizationShopOpened() {
	DisableHud();
}

void UIManager::OnCustomizationShopClosed() {
	EnableHud();
	// The HUD is shown again before the award effect starts.
	if (AwardSystem::Instance) AwardSystem::Instance->ShowSpriteEffect();
}

void UIManager::OnCarShopOpened() {
	// The music is changed first, then the car shop does what the other shops do; where there is
	// no MusicSystem, only the music is skipped.
	if (MusicSystem::Instance) MusicSystem::Instance->OverrideLayers(MusicLayers::Club);
	OnCustomizationShopOpened();
}

void UIManager::OnCarShopClosed() {
	if (MusicSystem::Instance) MusicSystem::Instance->ReleaseOverride();
	OnCustomizationShopClosed();
}

void UIManager::OnHouseCustomizationShopOpened() {
	if (MusicSystem::Instance) MusicSystem::Instance->OverrideLayers(MusicLayers::Base);
	OnCustomizationShopOpened();
}

void UIManager::OnHouseCustomizationShopClosed() {
	if (MusicSystem::Instance) {
		MusicSystem::Instance->OverrideLayers(MusicLayers::Percussion);
		MusicSystem::Instance->RemoveLayer(MusicLayers::Base);
	}
	OnCustomizationShopClosed();
}

}  // namespace game
