/*
 * Shows the name of a lost mission, looked up in the missions table, and hides it again.
 */
#include "game/missions/screens/MissionFailedUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/LocalizedText.h"
#include "game/core/LocalizationKeys.h"

namespace game {

REGISTER_COMPONENT(MissionFailedUI);

void MissionFailedUI::ShowMissionLoseUI(const std::string& missionName) {
	descriptionStringEvent->SetEntry(LocalizationKeys::Instance().MissionsTable, missionName);
	Owner().SetActive(true);
	// Lifts the canvas above its usual order only while it is shown; OnDialogClosed takes that
	// back.
	Get<engine::Canvas>()->SetOverrideSorting(true);
}

void MissionFailedUI::OnDialogClosed() {
	Get<engine::Canvas>()->SetOverrideSorting(false);
	Owner().SetActive(false);
}

}  // namespace game
