/*
 * Remembers the data of the last lost mission and offers it again in a popup that the console
 * command FreeRetry opens. Retry loads that mission anew, ClosePopup goes on without it.
 */
#include "game/missions/screens/MissionFailedPopupUI.h"

#include "engine/base/Console.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/MissionsInitializer.h"

namespace game {

REGISTER_COMPONENT(MissionFailedPopupUI);

void MissionFailedPopupUI::Created() {
	continueButton->OnClick.Add(this, &MissionFailedPopupUI::ClosePopup);
	retryButton->OnClick.Add(this, &MissionFailedPopupUI::Retry);
	MissionsHandler::OnMissionFailed.Add(this,
										 [this](Mission* failed, MissionFailReason) { SetFailedMission(*failed); });
	engine::Console::Add("FreeRetry", "Offers the last lost mission again, for nothing", this,
						 &MissionFailedPopupUI::Open);
}

void MissionFailedPopupUI::SetFailedMission(const Mission& failed) {
	// Shares ownership of the data and not of the Mission, so a retry still works once the mission
	// itself is gone.
	mission = failed.missionData;
}

void MissionFailedPopupUI::Open() {
	popup->SetActive(true);
}

void MissionFailedPopupUI::ClosePopup() {
	MissionsHandler::Instance->MarkAsDoubleReward(false);
	popup->SetActive(false);
}

void MissionFailedPopupUI::Retry() {
	// Empty until a mission has been lost; the popup then simply closes.
	if (mission) MissionsInitializer::Instance->LoadFailedMission(mission);
	popup->SetActive(false);
}

}  // namespace game
