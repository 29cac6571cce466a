/*
 * Connects the events of missions to the two screens for results. An ended mission opens the win
 * screen and a failed one the lose screen, which goes when the tracking dialog is closed. The
 * subscriptions are made once, in Created.
 */
#include "game/missions/screens/MissionHUD.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/screens/MiniGameSelfi.h"
#include "game/missions/screens/MissionFailedUI.h"
#include "game/missions/screens/MissionTrackingUI.h"
#include "game/missions/screens/MissionWinUI.h"
#include "game/ui/UIManager.h"

namespace game {

REGISTER_COMPONENT(MissionHUD);

void MissionHUD::Created() {
	Instance = this;
	if (UIManager::Instance) UIManager::Instance->SetMissionUI(display_);
	MissionsHandler::MissionEnded.Add(this, [this](Mission* mission, float) { missionWinUI->ShowWinUI(*mission); });
	MissionsHandler::OnMissionFailed.Add(
		this, [this](Mission* mission, MissionFailReason) { missionFailedUI->ShowMissionLoseUI(mission->Name()); });
	MissionTrackingUI::OnDialogClosed.Add(this, [this] { missionFailedUI->OnDialogClosed(); });
}

// Looks at the screens' own objects, so no separate flag has to be kept in step with them.
bool MissionHUD::ShowsResult() const {
	return missionWinUI->Owner().IsActive() || missionFailedUI->Owner().IsActive();
}

}  // namespace game
