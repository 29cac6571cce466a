#include "game/missions/tasks/WearSpecificClothesTask.h"

#include "game/account/profile/GameManager.h"
#include "game/core/events/GlobalEventSystem.h"

namespace game {

void WearSpecificClothesTask::Begin() {
	GlobalEventSystem::Instance->Listen(GEvent::FinishedAvatarCustomization, this,
										&WearSpecificClothesTask::CheckMissionProgress);
	CreateMissionLocationTarget(Area::PlayerHouse);
	CheckMissionProgress();
}

void WearSpecificClothesTask::End() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::FinishedAvatarCustomization, this,
												&WearSpecificClothesTask::CheckMissionProgress);
}

void WearSpecificClothesTask::CheckMissionProgress() {
	const auto& worn = GameManager::Instance->PlayerData.equippedCustomization;
	const bool matches = std::ranges::all_of(customizationOutfit, [&](const auto& wanted) {
		const auto item = worn.find(wanted.first);
		return item != worn.end() && item->second == wanted.second;
	});
	if (matches && !IsFinished()) AddProgress();
}

}  // namespace game
