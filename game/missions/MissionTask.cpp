#include "game/missions/MissionTask.h"

#include "game/ui/navigation/NavigationManager.h"

namespace game {

void MissionTask::SetMissionTarget() {
	isActive = true;
	if (NavigationManager::Instance) NavigationManager::Instance->SetActiveNavigationMission(this);
}

}  // namespace game
