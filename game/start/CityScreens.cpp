/*
 * Connects the screens of the city with what opens them: console commands, buttons of the HUD and
 * objects to interact with. Each step of the start is a method of its own, and some rely on
 * others: the house shop looked for in Started is used by FurnishHouse,
 * SpawnHouseCustomizationShopUI and ConnectHud. The methods that open a screen use what those
 * steps have stored.
 */
#include "game/start/CityScreens.h"

#include "engine/base/Console.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/PlayerData.h"
#include "game/career/video/VideoEditorUI.h"
#include "game/core/NotifcationEntity.h"
#include "game/customization/EmoteShopGrid.h"
#include "game/customization/house/HouseCustomizationShop.h"
#include "game/customization/house/HouseShopMenu.h"
#include "game/economy/ToolsShop.h"
#include "game/economy/ToolsShopUI.h"
#include "game/player/CityPlayer.h"
#include "game/player/GenericInteractable.h"
#include "game/player/controls/Controls.h"
#include "game/start/LookFor.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/UIManager.h"
#include "game/ui/map/WorldMapMenu.h"
#include "game/world/KeysArea.h"

namespace game {

REGISTER_COMPONENT(CityScreens);

void CityScreens::Started() {
	LookFor(_houseCustomizationShop);
	engine::Console::Add("UIC", "Activate UI control", this, &CityScreens::ActivateUIControls);
	engine::Console::Add("KC", "Activate Keyboard control", this, &CityScreens::ActivateKeyboardControl);
	engine::Console::Add("HideUI", "Hide UI", this, &CityScreens::HideUI);
	engine::Console::Add("ShowUI", "Show UI", this, &CityScreens::ShowUI);
}

// --- the steps of the start

void CityScreens::SetupPlayerUI() {
	UIManager::Instance->GeneratePlayerUI();
	UIManager::Instance->SetupPlayerOnScreenControls(CityPlayer::Character());
}

void CityScreens::FurnishHouse() {
	_houseCustomizationShop->SetPlayerDataProxy(PlayerData::Current());
	_houseCustomizationShop->CallApplyHouseCustomziations();
}

void CityScreens::SpawnHouseCustomizationShopUI() {
	// Kept because OpenHouseCustomizationShop uses it unasked, so this step must have run before
	// the button for the house is clicked.
	houseCustomizationShopUI_ = &houseCustomizationShopUI->Spawn<HouseShopMenu>(&UIManager::Instance->Owner());
	houseCustomizationShopUI_->SetupShop(*_houseCustomizationShop);
	houseCustomizationShopUI_->playerdataProxy = &PlayerData::Current();
}

void CityScreens::LoadToolsShopUI() {
	const KeysArea* places = KeysArea::Instance;
	_toolsShopUI = engine::World::Current().Find<ToolsShopUI>(true);
	// Without the screen, the key places or the shop no handler is added, and the rest of the
	// start goes on.
	if (!_toolsShopUI || !places || !places->toolsShop) return;
	ToolsShop& shop = *places->toolsShop;
	_toolsShopUI->SetToolShop(shop);
	// The shop is held by reference and its spawnLocation is read at the time of the interaction,
	// not now.
	shop.Get<GenericInteractable>()->OnInteract.Add(this, [this, &shop] { OpenToolsShopUI(*shop.spawnLocation); });
}

void CityScreens::SetupVideoEditor() {
	const KeysArea* places = KeysArea::Instance;
	_videoEditorUI = engine::World::Current().Find<VideoEditorUI>(true);
	// The handler needs the screen, so it is added only when both the screen and the object to
	// interact with are there.
	if (_videoEditorUI && places && places->videoEditorInteractable)
		places->videoEditorInteractable->OnInteract.Add(this, [this] { OpenVideoEditor(); });
}

void CityScreens::ConnectHud() {
	const PlayerHUD* hud = PlayerHUD::Current();
	// Without a HUD there are no buttons to connect and no badges to feed.
	if (!hud) return;
	hud->b_UpgradeHome->OnClick.Add(this, &CityScreens::OpenHouseCustomizationShop);
	// Ties a screen to the badge on its button, and does nothing when the button, its badge or the
	// screen is missing.
	const auto watch = [](const engine::Component* button, INotifier* screen) {
		auto* badge = button ? button->Get<NotifcationEntity>() : nullptr;
		// The check follows at once, so that the badge takes the new screen into account without
		// waiting for a later one. The comma keeps both calls under the one condition.
		if (badge && screen) badge->AddApplication(screen), badge->CheckNotifications();
	};
	watch(hud->b_UpgradeHome, _houseCustomizationShop);
	watch(hud->b_Map, engine::World::Current().Find<WorldMapMenu>(true));
	watch(hud->b_PlayerImage, UIManager::Instance->Owner().GetInChildren<EmoteShopGrid>(true));
}

void CityScreens::OpenDailyLogin() {
	// The wait runs as a routine, so the caller goes on at once and the gift may open much later.
	Run(OfferGift());
}

// Not over what the player has opened by then, nor in a lobby that they come back to, nor while it may be claimed
// already.
engine::Routine CityScreens::OfferGift() {
	co_await engine::Until(
		[] { return Controls::Current().AreFree(Controls::Seat::OnFoot) && !PlayFabLogin::LacksDeeds(); });
	// Looked up only after the wait, since the HUD may have come or gone in the meantime.
	if (PlayerHUD* hud = PlayerHUD::Current()) hud->OpenDailyLogin();
}

// --- the places' screens

void CityScreens::OpenToolsShopUI(engine::Object& spawnLocation) {
	_toolsShopUI->OpenMenu(spawnLocation);
}

void CityScreens::OpenVideoEditor() {
	// Needs the screen that SetupVideoEditor has found.
	_videoEditorUI->OpenVideoEditorMenu();
}

void CityScreens::OpenHouseCustomizationShop() {
	houseCustomizationShopUI_->OpenShopMenu();
}

// --- what lies over the city

void CityScreens::EnableOnScreenControls() {
	UIManager::Instance->EnableOnScreenControls(false);
}

void CityScreens::ActivateUIControls() {
	Controls::SetByTouch(true);
	EnableOnScreenControls();
}

void CityScreens::ActivateKeyboardControl() {
	Controls::SetByTouch(false);
}

void CityScreens::ShowUI() {
	// Switches to touch whatever was used before, so HideUI followed by ShowUI ends with touch,
	// even for somebody who began with the keyboard.
	ActivateUIControls();
	UIManager::Instance->ShowUI();
}

void CityScreens::HideUI() {
	// Hiding also leaves touch control, so that the game can still be steered without anything on
	// the screen.
	ActivateKeyboardControl();
	UIManager::Instance->HideUI();
}

}  // namespace game
