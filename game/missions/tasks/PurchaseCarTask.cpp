#include "game/missions/tasks/PurchaseCarTask.h"

#include "game/account/profile/GameManager.h"
#include "game/core/events/GlobalEventSystem.h"

namespace game {

void PurchaseCarTask::Begin() {
	GlobalEventSystem::Instance->Listen(GEvent::CarPurchased, this, &PurchaseCarTask::CheckMissionRequirement);
	CreateMissionLocationTarget(Area::CarDealerShip);
	if (!CanBeOffered()) AddProgress();
}

void PurchaseCarTask::End() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::CarPurchased, this, &PurchaseCarTask::CheckMissionRequirement);
}

void PurchaseCarTask::CheckMissionRequirement(const EventData& event) {
	if (carName.empty() || event.stringData == carName) AddProgress();
}

bool PurchaseCarTask::CanBeOffered() const {
	return carName.empty() || !GameManager::Instance->PlayerData.CheckIfCarOwned(carName);
}

}  // namespace game
