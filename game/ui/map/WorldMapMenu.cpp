/*
 * Opens and closes the map's screen and ties it to WorldMap. Created sets up the references and
 * closes the screen again; each Enabled reconnects, starts FindPlayer and names the location. A
 * chosen point arrives through customMarkerPlaced and goes to LeadTo, which starts the guide;
 * RemoveCustomMapMarker ends it through WorldMap::ForgetChosen.
 */
#include "game/ui/map/WorldMapMenu.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/RectTransform.h"
#include "game/core/kinds/ICity.h"
#include "game/npc/crowd/PatrolManager.h"
#include "game/ui/map/Icon.h"
#include "game/ui/map/MapUIFunctions.h"
#include "game/ui/map/WorldMap.h"
#include "game/ui/navigation/NavigationManager.h"

namespace game {

REGISTER_COMPONENT(WorldMapMenu);

// --- its life

void WorldMapMenu::Created() {
	// Both instance and _mapFunctions are set before the guide is spawned, because a WorldMap
	// calls ConnectToMap from its own Created.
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
	// The guide is kept across scenes, so it has to go with the menu that spawned it.
	if (guide_) guide_->Destroy();
}

void WorldMapMenu::ConnectToMap() {
	if (!WorldMap::Instance) return;
	WorldMap::Instance->mapFunctions = _mapFunctions;
	WorldMap::Instance->SetIconContainer(map->Parent());
	// Needs the container set first, or no request is drawn. A repeated call with an empty list
	// draws nothing.
	WorldMap::Instance->CheckIconRequests();
}

void WorldMapMenu::Enabled() {
	// Requests made since the last opening were only queued, so they are drawn now.
	ConnectToMap();
	Run(FindPlayer());
	ShowLocationName();
}

engine::Routine WorldMapMenu::FindPlayer() {
	co_await engine::Seconds(0.1);
	FocusOnPlayer();
	Opened();
}

void WorldMapMenu::Close() {
	Owner().SetActive(false);
}

void WorldMapMenu::ShowLocationName() {
	const std::string cell = PatrolManager::instance ? PatrolManager::instance->GetCellName() : std::string();
	_locationText->SetEntry("CityStrings", cell);
	// After SetEntry, so that the blank text is what remains when there is no cell or no
	// PatrolManager.
	if (cell.empty()) _locationText->Get<engine::Label>()->SetText("");
}

bool WorldMapMenu::HasNotifcation() {
	return checkin_ && checkin_->HasNotifcation();
}

// --- what is to be seen

void WorldMapMenu::FocusOnPlayer() {
	if (!WorldMap::Instance || _mapFunctions->IsFollowTarget()) return;
	// The callback runs during this call, so the captured menu is still there; without a player's
	// icon the map doesn't move.
	WorldMap::Instance->FocusOnPlayer([this](const glm::vec2& place) { _mapFunctions->MoveToTargetPosition(place); });
}

void WorldMapMenu::FocusPosition(const glm::vec2& screenPoint) {
	_mapFunctions->MoveToTargetPosition(screenPoint);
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
	// Raises the same event as a placed marker, so LeadTo handles both.
	_mapFunctions->customMarkerPlaced(worldPoint);
}

void WorldMapMenu::RemoveCustomMapMarker() {
	WorldMap::Instance->ForgetChosen();
}

void WorldMapMenu::LeadTo(const glm::vec3& point) {
	if (NavigationManager::Instance) NavigationManager::Instance->Guide(NavigationManager::Goal::Chosen, point);
	if (ICity::Current) ICity::Current->TeleportPlayer(point);
}

void WorldMapMenu::ToggleShouldTeleportPlayer(bool on) {
	if (ICity::Current) ICity::Current->ShouldTeleportPlayer = on;
}

}  // namespace game
