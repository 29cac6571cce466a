/*
 * Keeps track of the chosen mission card and lights it. A click on the map is turned into the card
 * of that mission, and Select() moves the light over.
 */
#include "game/missions/MissionTrackingUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Picture.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionCard.h"
#include "game/missions/MissionTask.h"

namespace game {

REGISTER_COMPONENT(MissionCard);
REGISTER_COMPONENT(MissionTrackingUI);

void MissionTrackingUI::OnMissionClickedFromMap(Mission* mission) {
	for (MissionCard* card : Owner().GetAllInChildren<MissionCard>(true)) {
		// A mission without a card leaves the choice as it was.
		if (card->mission.Get() == mission) return Select(card);
	}
}

void MissionTrackingUI::Select(MissionCard* card) {
	const auto light = [](MissionCard* which, bool on) {
		if (which && which->ButtonImage) which->ButtonImage->SetEnabled(on);
	};
	// Off before on, so choosing the same card again leaves it lit.
	light(selected_, false);
	selected_ = card;
	light(selected_, true);
}

}  // namespace game
