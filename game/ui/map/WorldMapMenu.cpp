#include "game/ui/map/WorldMapMenu.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/kinds/ICity.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionTask.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/screens/MissionCard.h"
#include "game/missions/screens/MissionCardInMap.h"
#include "game/missions/screens/MissionTrackingUI.h"
#include "game/npc/crowd/PatrolManager.h"
#include "game/ui/map/Icon.h"
#include "game/ui/map/MapUIFunctions.h"
#include "game/ui/map/WorldMap.h"
#include "game/ui/navigation/NavigationManager.h"

namespace game {

REGISTER_COMPONENT(WorldMapMenu);

// --- its life

void WorldMapMenu::Created() {
	if (!instance) instance = this;
	_mapFunctions = Owner().GetInChildren<MapUIFunctions>(true);
	_mapFunctions->customMarkerPlaced.Add(this, &WorldMapMenu::LeadTo);
	exit->OnClick.Add(this, &WorldMapMenu::Close);
	if (!WorldMap::Instance && cityGuide) {
		guide_ = &cityGuide->Spawn();
		guide_->KeepAcrossScenes();  // the loading scene is still there, and would take it along
	}
	ConnectToMap();
	Close();
}

void WorldMapMenu::Destroyed() {
	if (guide_) guide_->Destroy();
}

void WorldMapMenu::ConnectToMap() {
	if (!WorldMap::Instance) return;
	WorldMap::Instance->mapFunctions = _mapFunctions;
	WorldMap::Instance->SetIconContainer(map->Parent());
	WorldMap::Instance->CheckIconRequests();
}

void WorldMapMenu::Enabled() {
	ConnectToMap();
	if (WorldMap::Instance) WorldMap::Instance->HighlightMissionIcon(currentSelectedMissionIndex);
	Run(FindPlayer());
	ShowLocationName();
}

void WorldMapMenu::Disabled() {
	if (WorldMap::Instance) WorldMap::Instance->UnHighlitMissionsIcon(currentSelectedMissionIndex);
}

engine::Routine WorldMapMenu::FindPlayer() {
	co_await engine::Seconds(0.1);
	FocusOnPlayer();
}

void WorldMapMenu::Close() {
	Owner().SetActive(false);
}

void WorldMapMenu::ShowLocationName() {
	const std::string cell = PatrolManager::instance ? PatrolManager::instance->GetCellName() : std::string();
	_locationText->SetEntry("CityStrings", cell);
	if (cell.empty()) _locationText->Get<engine::Label>()->SetText("");
}

bool WorldMapMenu::HasNotifcation() {
	return checkin_ && checkin_->HasNotifcation();
}

// --- what is to be seen

void WorldMapMenu::FocusOnPlayer() {
	if (!WorldMap::Instance || _mapFunctions->IsFollowTarget()) return;
	WorldMap::Instance->FocusOnPlayer([this](const glm::vec2& place) { _mapFunctions->MoveToTargetPosition(place); });
}

void WorldMapMenu::FocusPosition(const glm::vec2& screenPoint) {
	_mapFunctions->MoveToTargetPosition(screenPoint);
}

void WorldMapMenu::FocusOnCustomPoint() {
	_mapFunctions->FocusOnCustomPoint();
}

void WorldMapMenu::ShowNavigationTarget() {
	if (MissionsInitializer::Instance && !MissionsInitializer::Instance->initializedMissions.empty())
		WorldMap::Instance->RemoveIcon(MISSION_INDEX);
}

// --- missions

void WorldMapMenu::CreateMissionButton(Mission* mission) {
	const auto& running = MissionsInitializer::Instance->initializedMissions;
	const auto same = std::find_if(running.begin(), running.end(), [&](const engine::Ref<Mission>& each) {
		return each && each->Name() == mission->Name();
	});
	MissionCardInMap& card = missionCard->Spawn<MissionCardInMap>(missionContainer);
	card.mission = same == running.end() ? mission : same->Get();
	card.Get<engine::Button>()->OnClick.Add(this, [this, card = engine::Ref(&card)] { OnMissionClicked(card); });
	missionCards.emplace_back(&card);
	card.missionNameText->Get<engine::LocalizedText>()->SetEntry(LocalizationKeys::Instance().MissionsTable,
																 mission->Name());
	card.ChangeMissionIcon(WorldMap::Instance->GetRelevantSprite(mission->missionMapColor));
	if (missionCards.size() == 1) UpdateSelectedMisionUI(&card);
}

void WorldMapMenu::RemoveMissionCard(MissionCard* card) {
	const auto found = std::find_if(missionCards.begin(), missionCards.end(), [&](const auto& each) {
		return each->mission && card->mission && each->mission->Name() == card->mission->Name();
	});
	if (found == missionCards.end()) return;
	(*found)->Owner().Destroy();
	missionCards.erase(found);
}

int WorldMapMenu::GetMissionIndex(const Mission* mission) const {
	const auto found = std::find_if(missionCards.begin(), missionCards.end(),
									[&](const auto& card) { return card->mission.Get() == mission; });
	return found == missionCards.end() ? -1 : static_cast<int>(found - missionCards.begin());
}

int WorldMapMenu::CardOfMission(int missionID) const {
	const auto found = std::find_if(missionCards.begin(), missionCards.end(), [&](const auto& card) {
		return card->mission && card->mission->missionID == missionID;
	});
	return found == missionCards.end() ? -1 : static_cast<int>(found - missionCards.begin());
}

MissionCardInMap* WorldMapMenu::SelectedCard() const {
	return currentSelectedMission ? currentSelectedMission->Get<MissionCardInMap>() : nullptr;
}

void WorldMapMenu::OnMissionIconClicked(int index) {
	if (index >= 0 && index < static_cast<int>(missionCards.size()))
		OnMissionClicked(missionCards[static_cast<std::size_t>(index)]);
}

void WorldMapMenu::OnMissionClicked(MissionCardInMap* card) {
	MissionTrackingUI* tracking = MissionTrackingUI::Instance;
	if (!card || !card->mission || !tracking || !tracking->GetCurrentSelectedMissionB()) return;
	if (const MissionCardInMap* before = SelectedCard()) {
		if (before->mission && before->mission->currentActiveTask) before->mission->currentActiveTask->TaskDeselected();
		currentSelectedMission->SetInteractable(true);
	}
	ChangeMissionIconHighlight(card->mission->missionID);
	tracking->OnMissionClickedFromMap(card->mission);
	UpdateSelectedMisionUI(card);
}

void WorldMapMenu::Initialize() {
	if (missionCards.empty()) return SetToMinimizedState();
	MissionCard* followed =
		MissionTrackingUI::Instance ? MissionTrackingUI::Instance->GetCurrentSelectedMissionB() : nullptr;
	const int index = followed ? GetMissionIndex(followed->mission) : -1;
	if (index < 0) return;
	if (currentSelectedMission) {
		if (followed->ButtonImage) followed->ButtonImage->SetEnabled(false);
		currentSelectedMission->SetInteractable(true);
	}
	MissionCardInMap* card = missionCards[static_cast<std::size_t>(index)];
	currentSelectedMission = card->Get<engine::Button>();
	OnMissionClicked(card);
}

void WorldMapMenu::UpdateSelectedMisionUI(MissionCardInMap* card) {
	currentSelectedMission = card->Get<engine::Button>();
	currentSelectedMissionIndex = card->mission ? card->mission->missionID : 0;
	CheckNavigationTarget();
}

void WorldMapMenu::CheckNavigationTarget() {
	const MissionCardInMap* card = SelectedCard();
	if (card && card->mission && card->mission->currentActiveTask) card->mission->currentActiveTask->SetMissionTarget();
}

void WorldMapMenu::ChangeMissionIconHighlight(int id) {
	WorldMap::Instance->UnHighlitMissionsIcon(id);
	WorldMap::Instance->HighlightMissionIcon(id);
}

void WorldMapMenu::ToggleSelectedMissions() {
	activeMissionMenu == ActiveMissionMenu::Minimized ? SetToExpandedState() : SetToMinimizedState();
}

void WorldMapMenu::SetToExpandedState() {
	missionContainer->SetActive(true);
	activeMissionMenu = ActiveMissionMenu::Expanded;
}

// The interface lays out anew whatever has changed, at the end of the frame.
void WorldMapMenu::RefreshUI() {
	engine::Object* parent = missionContainer->Parent();
	parent->SetActive(false);
	parent->SetActive(true);
}

// --- check-ins

void WorldMapMenu::SetCheckInCount(const std::string& text) {
	checkInText->SetActive(true);
	checkInCount->SetText(text);
}

void WorldMapMenu::DisableCheckInCount() {
	checkInText->SetActive(false);
}

// --- the place that the player chose

void WorldMapMenu::ActivateCustomIconButton(const std::string& entry) {
	customMarkerButton->SetActive(true);
	customMarkerText->SetEntry(Icon::TableOf(entry), entry);
}

void WorldMapMenu::HideCustomButton() {
	customMarkerButton->SetActive(false);
}

void WorldMapMenu::OnCustomIconClicked(const glm::vec3& worldPoint) {
	_mapFunctions->customMarkerPlaced(worldPoint);
}

void WorldMapMenu::RemoveCustomMapMarker() {
	WorldMap::Instance->ForgetChosen();
}

void WorldMapMenu::SetCustomPosition(const glm::vec3& point) {
	if (NavigationManager::Instance) NavigationManager::Instance->SetCustomPosition(point);
}

void WorldMapMenu::EnableCustomTrack() {
	if (NavigationManager::Instance) NavigationManager::Instance->ToggleCustomTrack(true);
}

void WorldMapMenu::LeadTo(const glm::vec3& point) {
	SetCustomPosition(point);
	EnableCustomTrack();
	CallTeleportPlayer(point);
}

void WorldMapMenu::CallTeleportPlayer(const glm::vec3& point) {
	if (ICity::Current) ICity::Current->TeleportPlayer(point);
}

void WorldMapMenu::ToggleShouldTeleportPlayer(bool on) {
	if (ICity::Current) ICity::Current->ShouldTeleportPlayer = on;
}

}  // namespace game
