/*
 * Drives a short tutorial from the menu into the city as a graph whose states are data. A state
 * calls its step by method name, and the handlers set up by the steps send an event by name when
 * the player is done; the table in states links the two, so its strings have to match those sent
 * here. The object survives the change of scene, hangs itself under the missions handler once the
 * city has begun, and destroys itself when a mission ends.
 */
#include "game/onboarding/TutorialManager.h"

#include "engine/scene/ClassInfo.h"
#include "engine/text/Localization.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/PlayerData.h"
#include "game/career/board/LeaderBoard.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/AvatarManager.h"
#include "game/customization/CustomizationReader.h"
#include "game/customization/CustomizationShop.h"
#include "game/customization/ShopMenuV2.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/screens/MissionSelectButton.h"
#include "game/missions/screens/MissionSelectionUI.h"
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
	// A second manager removes itself and leaves the first, with its progress, in place.
	if (Instance) return Owner().Destroy();
	Instance = this;
	Owner().KeepAcrossScenes();
	for (const TutorialState& state : states)
		graph_.Add(state.name, {[this, step = state.step] { CallByName(step); }, {}, {}});
	// A second pass, so that every state is in the graph before a transition names it as its goal.
	// A state without an event gets no way on from here.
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

// An empty name leaves the popup open for another try. Otherwise the name goes to the local player
// data and to PlayFab, and only then does the graph move on.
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
	// The closing event goes out to whoever listens, and this manager lives on; a later closing
	// would otherwise switch the menu back on and repeat firstDialog.
	GlobalEventSystem::Instance->RemoveListener(GEvent::CustomizationShopClosed, this, &TutorialManager::OnShopClosed);
	dressingRoom->SetActive(false);
	menuCanvas->SetActive(true);
	Say(firstDialog, &TutorialManager::GoToPc);
}

// --- who is famous

void TutorialManager::MovePlayerToRoom() {
	auto& board = leaderBoardUI->Spawn<LeaderBoard>(menuCanvas);
	board.CloseButton().OnClick.Add(this, [this] { TriggerNextState("BoardClosed"); });
	board.Owner().SetActive(true);
}

// --- the city

void TutorialManager::StartDialog() {
	Say(dialog, &TutorialManager::LoadGame);
}

void TutorialManager::LoadGame() {
	// Registered before loading starts, so that the start of the city cannot be missed.
	CityPlayer::Began.Add(this, [this] { TriggerNextState("GameStarted"); });
	mainMenu->LoadGame();
}

void TutorialManager::OnGameStarted() {
	CityPlayer::Began.RemoveAll(this);
	// From here on it leads through this city, and goes with it.
	Owner().SetParent(&MissionsHandler::Instance->Owner());
	highlightCanvas = &popup->Spawn();
	highlightCanvas->GetInChildren<engine::Button>()->OnClick.Add(this, &TutorialManager::LetPhoneFly);
}

void TutorialManager::LetPhoneFly() {
	highlightCanvas->Destroy();
	// The component starts its flight by itself; the tween takes time, so the handler below is in
	// place before it ends. Afterwards it removes only itself, and the phone button stays.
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
	missionTabButton = PlayerHUD::Current()->Phone()->GetApplicationIcon(AppType::Mission)->applicationButton;
	missionTabButton->OnClick.Add(this, &TutorialManager::OnMissionTabClicked);
	Way().Lead({GuidedWay::ToPhone(), GuidedWay::To(missionTabButton)});
}

void TutorialManager::OnMissionTabClicked() {
	missionTabButton->OnClick.RemoveAll(this);
	IndicatorSystem::Instance().CreateDialog(this, {}, *missionEnergyConversation);
	Run(OfferOneMission());
	// The accept button is looked up anew whenever the last control is asked, instead of being
	// fixed now.
	Way().Lead({GuidedWay::ToPhone(), GuidedWay::To(missionTabButton),
				[] { return GuidedWay::To(MissionSelectionUI::Instance->GetAcceptButton())(); }});
	MissionsHandler::MissionStarted.Add(this, [this](Mission*) { Way().End(); });
	MissionsHandler::MissionEnded.Add(this, &TutorialManager::AddMissions);
}

// They would all be there again whenever the list is drawn anew.
engine::Routine TutorialManager::OfferOneMission() {
	// Has no end of its own: AddMissions stops it. With no offers the inner loop does not run, so
	// front() is not reached on an empty list.
	while (true) {
		const auto offers = Offers();
		for (const auto& offer : offers) offer->Owner().SetActive(offer == offers.front());
		co_await engine::NextFrame();
	}
}

// Once a first mission is won the others are on offer again, but for the one that the introduction began with.
void TutorialManager::AddMissions(Mission*, float) {
	// This comes first, or OfferOneMission would hide all but one offer again in the next frame.
	StopRoutines();
	// Offers are told apart by their title, so the key has to be turned into its localized text
	// first.
	const std::string first =
		engine::Localization::Get().Text(LocalizationKeys::Instance().MissionsTable, FIRST_MISSION_Name);
	for (MissionSelectButton* offer : Offers()) offer->Owner().SetActive(offer->GetTitle() != first);
	Owner().Destroy();
}

std::vector<MissionSelectButton*> TutorialManager::Offers() {
	return MissionSelectionUI::Instance->Owner().GetAllInChildren<MissionSelectButton>(true);
}

}  // namespace game
