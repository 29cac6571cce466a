/*
 * Wires the player's HUD to the rest of the game. On creation it connects its buttons, prepares
 * the phone, makes itself known to UIManager, hands over the badges among its children and fills
 * in name and title. After that, events from GameManager and Localization keep name and title
 * current. Most buttons just pass the click on to UIManager, the phone or the player's figure.
 * UIManager and GameManager must exist before it is created, as their instances are used
 * unchecked.
 */
#include "game/ui/PlayerHUD.h"

#include "engine/scene/ClassInfo.h"
#include "engine/text/Localization.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/NotificationMaster.h"
#include "game/core/kinds/ICurrency.h"
#include "game/core/kinds/IPlayersFigure.h"
#include "game/economy/daily/DailyRewardMenu.h"
#include "game/ui/Phone.h"
#include "game/ui/PhoneBuzz.h"
#include "game/ui/UIManager.h"
#include "game/ui/widgets/PlayerTitle.h"

namespace game {

REGISTER_COMPONENT(PlayerHUD);

void PlayerHUD::Created() {
	InitUI();
	InitEvents();
}

void PlayerHUD::InitUI() {
	b_Map->OnClick.Add(this, &PlayerHUD::OpenMap);
	b_Map_Phone->OnClick.Add(this, &PlayerHUD::OpenMap);
	b_Phone->OnClick.Add(this, &PlayerHUD::OpenPhoneMenu);
	b_PlayerImage->OnClick.Add(this, &PlayerHUD::OpenEmoteShop);

	const PlayerData& player = PlayerData::Current();
	// A player without a name yet gets a fixed placeholder, which stands until the name or the
	// language changes.
	if (player.playerName.empty())
		playerName->SetText("Username");
	else
		UpdatePlayerName(player.playerName);
	// Has to come before the badges are checked below: Phone::CheckNotifications relies on the
	// notifiers that Init finds.
	_phone->Init();

	UIManager::Instance->SetPlayerHud(this);
	const std::vector<INotification*> badges = Owner().GetAllInChildren<INotification>(true);
	UIManager::Instance->notificationMaster->AddBulk(badges);
	// Brings each badge up to date once, so that none has to wait for its first change.
	for (INotification* badge : badges) badge->CheckNotifications();

	UpdateTitleText(player.playerTitleIndex);
	Run(HideBeforeCutScene());
}

PlayerHUD* PlayerHUD::Current() {
	// Null while there is no UIManager, so callers have to check the result.
	return UIManager::Instance ? UIManager::Instance->PlayerHUD.Get() : nullptr;
}

void PlayerHUD::InitEvents() {
	GameManager::Instance->TitleChanged.Add(this, &PlayerHUD::UpdateTitleText);
	GameManager::Instance->NameChanged.Add(this, &PlayerHUD::UpdatePlayerName);
	// The name is read from PlayerData when the language changes, not captured now, so a rename in
	// between isn't undone.
	engine::Localization::Get().OnChanged.Add(this, [this] { UpdatePlayerName(PlayerData::Current().playerName); });
}

engine::Routine PlayerHUD::HideBeforeCutScene() {
	// The phase is read a frame after creation, not during it, and the HUD switches itself off
	// only if the cut scene is still to come.
	co_await engine::NextFrame();
	const bool cutScene = PlayerData::Current().onBoardingPhase == OnBoardingPhase::CutScene;
	if (cutScene && !DataContainer::IsInReview()) Owner().SetActive(false);
}

std::vector<ICurrency*> PlayerHUD::GetCurrencyContainer() const {
	return Owner().GetAllInChildren<ICurrency>(true);
}

// --- the buttons

void PlayerHUD::OpenMap() {
	UIManager::Instance->OpenWorldMap();
}

void PlayerHUD::OpenPhoneMenu() {
	_phone->OpenPhoneMenu();
}

void PlayerHUD::OpenEmoteShop() {
	// The profile belongs to the player's figure; while there is none, the click does nothing.
	if (IPlayersFigure::Current) IPlayersFigure::Current->OpenProfilePanel();
}

void PlayerHUD::OpenDailyLogin() {
	dailyRewardMenu->OpenMenu();
}

// --- who the player is

void PlayerHUD::UpdateTitleText(int playerTitleIndex) {
	PlayerTitle::Show(*_playerTitle, playerTitleIndex);
}

void PlayerHUD::UpdatePlayerName(const std::string& name) {
	playerName->SetText(PlayFabLogin::GetPlayerName(name));
}

void PlayerHUD::ActiveContainer() {
	profileContainer->SetActive(true);
	buttonsContainer->SetActive(true);
}

}  // namespace game
