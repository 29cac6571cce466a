/*
 * Waits for a purchase at the car dealer, and has the shop put the wanted car forward in the
 * meantime. The wish lives in the shop as specifiedCar, so Begin sets it and End has to clear it,
 * or it would outlast the task.
 */
#include "game/missions/tasks/PurchaseCarTask.h"

#include "engine/scene/World.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/economy/cars/CarShop.h"
#include "game/player/GenericInteractable.h"
#include "game/world/KeysArea.h"

namespace game {

void PurchaseCarTask::Begin() {
	GlobalEventSystem::Instance->Listen(GEvent::CarPurchased, this, &PurchaseCarTask::CheckMissionRequirement);
	CreateMissionLocationTarget(Area::CarDealerShip);
	AskFor(carName);
	// A named car that is owned already counts at once. With an empty name owned cars don't help:
	// one must be bought.
	if (!carName.empty() && PlayerData::Current().CheckIfCarOwned(carName)) AddProgress();
}

void PurchaseCarTask::End() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::CarPurchased, this, &PurchaseCarTask::CheckMissionRequirement);
	// An empty name takes the wish back.
	AskFor({});
}

void PurchaseCarTask::AskFor(const std::string& car) {
	if (auto* shop = engine::World::Current().Find<CarShop>(true)) shop->specifiedCar = car;
}

engine::Object* PurchaseCarTask::NextThing() const {
	return KeysArea::Instance ? &KeysArea::Instance->carDealerShipInteractable->Owner() : nullptr;
}

void PurchaseCarTask::CheckMissionRequirement(const EventData& event) {
	if (carName.empty() || event.stringData == carName) AddProgress();
}

}  // namespace game
