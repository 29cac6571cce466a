/*
 * Keeps one card for each running mission and passes taps on a card or a map icon to the mission
 * tracker. Every frame ShowRunning compares the cards with the initializer's list, so nothing has
 * to report that a mission began or ended. Both kinds of tap end in OnMissionClicked, which moves
 * the target and the highlight from the mission followed so far to the new one. Which mission is
 * followed is not stored here but asked of MissionTrackingUI each time.
 */
#include "game/missions/screens/MissionsOnMap.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/core/LocalizationKeys.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionTask.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/screens/MissionCardData.h"
#include "game/missions/screens/MissionCardInMap.h"
#include "game/missions/screens/MissionTrackingUI.h"
#include "game/ui/map/WorldMap.h"
#include "game/ui/map/WorldMapMenu.h"

namespace game {

REGISTER_COMPONENT(MissionsOnMap);

void MissionsOnMap::Created() {
	WorldMapMenu::instance->OnMissionIconClicked.Add(this, &MissionsOnMap::OnMissionIconClicked);
}

void MissionsOnMap::Enabled() {
	ShowRunning();
	// The cards are brought up to date first; then the highlight is set again for the followed
	// mission, if there is one.
	if (const Mission* followed = Followed()) ChangeMissionIconHighlight(followed->missionID);
}

void MissionsOnMap::ShowRunning() {
	if (!MissionsInitializer::Instance) return;
	const auto& running = MissionsInitializer::Instance->initializedMissions;
	// Cards go before new ones are made. A card is dropped if its mission no longer exists or has
	// left the running list, and its object is destroyed along with the entry; otherwise it would
	// stay in the container with nothing tracking it.
	std::erase_if(missionCards, [&](const engine::Ref<MissionCardInMap>& card) {
		if (card->mission && std::ranges::find(running, card->mission) != running.end()) return false;
		card->Owner().Destroy();
		return true;
	});
	for (const auto& mission : running) {
		// Cards are matched by mission, not by position, so calling this every frame adds no
		// duplicates.
		const bool isShown =
			std::ranges::any_of(missionCards, [&](const auto& card) { return card->mission == mission; });
		if (mission && !isShown) CreateMissionButton(*mission);
	}
}

void MissionsOnMap::CreateMissionButton(Mission& mission) {
	MissionCardInMap& card = missionCard->Spawn<MissionCardInMap>(missionContainer);
	card.mission = &mission;
	// The handler holds a reference of its own and tests it, since the mission may be gone by the
	// time of the click.
	card.Get<engine::Button>()->OnClick.Add(this, [this, which = engine::Ref(&mission)] {
		if (which) OnMissionClicked(*which);
	});
	card.missionNameText->Get<engine::LocalizedText>()->SetEntry(LocalizationKeys::Instance().MissionsTable,
																 mission.Name());
	card.ChangeMissionIcon(WorldMap::Instance->GetRelevantSprite(mission.missionMapColor));
	missionCards.emplace_back(&card);
}

// --- the one that is followed

Mission* MissionsOnMap::Followed() {
	// Null if there is no tracker, no selected card, or no mission on that card.
	const MissionTrackingUI* tracking = MissionTrackingUI::Instance;
	const MissionCardData* card = tracking ? tracking->GetCurrentSelectedMissionB() : nullptr;
	return card ? card->mission.Get() : nullptr;
}

void MissionsOnMap::OnMissionIconClicked(int missionID) {
	// An icon whose mission has no card here is ignored.
	const auto found = std::ranges::find_if(
		missionCards, [&](const auto& card) { return card->mission && card->mission->missionID == missionID; });
	if (found != missionCards.end()) OnMissionClicked(*(*found)->mission);
}

void MissionsOnMap::OnMissionClicked(Mission& mission) {
	const Mission* before = Followed();
	// With nothing followed the tap has no effect. Getting past this also proves that
	// MissionTrackingUI::Instance exists, which is used below without a test.
	if (!before) return;
	// The old task lets go before the new one sets its target. Tapping the mission already
	// followed runs through the same steps and sets its target anew.
	if (before->currentActiveTask) before->currentActiveTask->TaskDeselected();
	ChangeMissionIconHighlight(mission.missionID);
	MissionTrackingUI::Instance->OnMissionClickedFromMap(&mission);
	if (mission.currentActiveTask) mission.currentActiveTask->SetMissionTarget();
}

void MissionsOnMap::ChangeMissionIconHighlight(int id) {
	WorldMap::Instance->UnHighlitMissionsIcon(id);
	WorldMap::Instance->HighlightMissionIcon(id);
}

}  // namespace game
