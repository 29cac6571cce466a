#include "game/onboarding/TutorialManager.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/AvatarManager.h"
#include "game/customization/CustomizationReader.h"
#include "game/customization/CustomizationShop.h"
#include "game/customization/ShopMenuV2.h"
#include "game/missions/MissionsHandler.h"
#include "game/onboarding/TutorialObjectUI.h"
#include "game/player/CityPlayer.h"
#include "game/ui/Phone.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/guide/DialogManager.h"
#include "game/ui/guide/IndicatorSystem.h"
#include "game/ui/widgets/MainMenu.h"

namespace game {

REGISTER_COMPONENT(TutorialManager);

void TutorialManager::Created() {
	if (Instance) return Owner().Destroy();
	Instance = this;
	Owner().KeepAcrossScenes();
	for (const TutorialState& state : states)
		graph_.Add(state.name, {[this, step = state.step] { CallByName(step); }, {}, {}});
	for (const TutorialState& state : states) {
		if (!state.event.empty()) graph_.On(state.event, state.next, state.name);
	}
	graph_.Update();
}

void TutorialManager::TriggerNextState(const std::string& eventName) {
	graph_.Send(eventName);
}

void TutorialManager::Say(const engine::Asset<Conversation>& conversation, void (TutorialManager::*then)()) {
	IndicatorSystem::Instance().CreateDialog(this, then, *conversation);
}

GuidedWay& TutorialManager::Way() {
	return Owner().GetOrAdd<GuidedWay>();
}

// --- a name

void TutorialManager::OpenSelectName() {
	namePopup_ = &enterNamePopup->Spawn(menuCanvas);
	namePopup_->GetInChildren<engine::Button>()->OnClick.Add(this, &TutorialManager::AcceptName);
}

void TutorialManager::AcceptName() {
	const std::string name = namePopup_->GetInChildren<engine::InputField>()->Text();
	if (name.empty()) return;
	PlayerData::Current().playerName = name;
	PlayFabController::ChangePlayerName(name);
	namePopup_->Destroy();
	TriggerNextState("CharacterCustomization");
}

// --- a look

void TutorialManager::CreateShopMenu() {
	menuCanvas->SetActive(false);
	dressingRoom->SetActive(true);
	auto& shop = *dressingRoom->GetInChildren<CustomizationShop>();
	dressingRoom->GetInChildren<CustomizationReader>()->InitializeShopData();
	shop.SetPlayerDataProxy(PlayerData::Current());
	auto& figure = *dressingRoom->GetInChildren<AvatarManager>(true);
	figure.Initilize();
	auto& screen = *dressingRoom->GetInChildren<ShopMenuV2>(true);
	screen.SetupShop(shop, figure);
	screen.OpenShopMenu();
	GlobalEventSystem::Instance->Listen(GEvent::CustomizationShopClosed, this, &TutorialManager::OnShopClosed);
}

void TutorialManager::OnShopClosed() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::CustomizationShopClosed, this, &TutorialManager::OnShopClosed);
	dressingRoom->SetActive(false);
	menuCanvas->SetActive(true);
	Say(firstDialog, &TutorialManager::GoToPc);
}

// --- the city

void TutorialManager::StartDialog() {
	Say(dialog, &TutorialManager::LoadGame);
}

void TutorialManager::LoadGame() {
	CityPlayer::Began.Add(this, [this] { TriggerNextState("GameStarted"); });
	mainMenu->LoadGame();
}

void TutorialManager::OnGameStarted() {
	CityPlayer::Began.RemoveAll(this);
	// From here on it leads through this city, and goes with it.
	Owner().SetParent(&MissionsHandler::Instance->Owner());
	auto& flight = PlayerHUD::Current()->b_Phone->Owner().Add<TutorialObjectUI>();
	flight.OnTweenCompleted.Add(this, &TutorialManager::StartMissionDialog);
}

void TutorialManager::StartMissionDialog() {
	Say(missionConversation, &TutorialManager::HighlightPhoneButton);
}

void TutorialManager::HighlightPhoneButton() {
	PlayerHUD::Current()->b_Phone->OnClick.Add(this, &TutorialManager::OnPhoneClicked);
	Way().Lead({GuidedWay::ToPhone()}, GuidedWay::ToPhone());
}

void TutorialManager::OnPhoneClicked() {
	PlayerHUD::Current()->b_Phone->OnClick.RemoveAll(this);
	TriggerNextState("MissionMenu");
}

// --- its missions

void TutorialManager::NavigateMissionMenu() {
	engine::Button* missions = PlayerHUD::Current()->Phone()->GetApplicationIcon(AppType::Mission)->applicationButton;
	missions->OnClick.Add(this, &TutorialManager::OnMissionTabClicked);
	Way().Lead({GuidedWay::ToPhone(), GuidedWay::To(missions)});
}

void TutorialManager::OnMissionTabClicked() {
	PlayerHUD::Current()->Phone()->GetApplicationIcon(AppType::Mission)->applicationButton->OnClick.RemoveAll(this);
	Way().End();
	// Whoever takes one knows the way from here.
	IndicatorSystem::Instance().CreateDialog(
		this, [this] { Owner().Destroy(); }, *missionEnergyConversation);
}

}  // namespace game
