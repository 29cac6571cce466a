#include "game/missions/tasks/PurchaseCarTask.h"

#include "game/account/line/DataContainer.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/events/GlobalEventSystem.h"

namespace game {

void PurchaseCarTask::Begin() {
	GlobalEventSystem::Instance->Listen(GEvent::CarPurchased, this, &PurchaseCarTask::CheckMissionRequirement);
	CreateMissionLocationTarget(Area::CarDealerShip);
	if (IsOwned()) AddProgress();
}

void PurchaseCarTask::End() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::CarPurchased, this, &PurchaseCarTask::CheckMissionRequirement);
}

void PurchaseCarTask::CheckMissionRequirement(const EventData& event) {
	if (carName.empty() || event.stringData == carName) AddProgress();
}

bool PurchaseCarTask::IsOwned() const {
	return !carName.empty() && PlayerData::Current().CheckIfCarOwned(carName);
}

// To somebody who has the money.
bool PurchaseCarTask::CanBeOffered() const {
	if (IsOwned()) return false;
	const auto car = std::ranges::find(DataContainer::CarList, carName, &CarShopItem::address);
	return car == DataContainer::CarList.end() || car->price <= PlayerData::Current().Money();
}

}  // namespace game
