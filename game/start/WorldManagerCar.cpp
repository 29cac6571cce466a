// The player's car: where it is parked, who may call it, and what it is driven with.

#include "engine/physics/RigidBody.h"
#include "engine/scene/World.h"
#include "engine/vehicle/Car.h"
#include "game/account/profile/GameManager.h"
#include "game/economy/cars/CarSelectUI.h"
#include "game/economy/cars/CarShop.h"
#include "game/economy/cars/CarShopUI.h"
#include "game/player/PlayerControllor.h"
#include "game/player/car/CallCar.h"
#include "game/player/car/CarReset.h"
#include "game/player/car/Car_Input.h"
#include "game/player/car/GarageStatus.h"
#include "game/player/controls/UserControl.h"
#include "game/start/WorldManager.h"
#include "game/ui/map/CarRecallHolder.h"
#include "game/world/effects/CarCameraBlend.h"

namespace game {

void WorldManager::SpawnCar() {
	// The blend is set up even if no car follows; PrepareCar tells it the car's body later.
	if (auto* blend = engine::World::Current().Find<CarCameraBlend>(true)) blend->Init();
	const std::string& selected = GameManager::Instance->PlayerData.selectedCar;
	// With no car selected, or no garage, no load is started. carLoad_ then stays invalid, which
	// Setup takes as nothing to wait for.
	if (selected.empty() || !_garageStatusInHouse) return;
	LoadCar(selected, _garageStatusInHouse->carSpawnPosition->Position(), {1, 0, 0, 0});
}

void WorldManager::PrepareCar() {
	// Runs for each car that OnCarLoaded puts in the city, so the call button, the reset watch and
	// the camera blend turn from the former car to the new one.
	_carController->ForceStop();
	if (_callCar) _callCar->Init(_playerControllor, Fan(), _carController);
	if (auto* watch = _carController->Get<CarReset>()) watch->Init(_callCar);
	if (auto* blend = engine::World::Current().Find<CarCameraBlend>(true)) blend->SetCar(&_carController->Body());
}

void WorldManager::ParkCar(const GarageStatus* garage) {
	if (!_carController || !garage) return;
	engine::Object& car = _carController->Owner();
	// The car is inactive while its pose changes, and active afterwards even if it wasn't before.
	car.SetActive(false);
	car.SetPose(garage->carSpawnPosition->Position(), {1, 0, 0, 0});
	car.SetActive(true);
}

void WorldManager::InitializeCarShop() {
	if (!carsShop) return;
	// The shop gets the address of the live profile, the same object that PlayerProfile returns.
	carsShop->PlayerDataProxy = &GameManager::Instance->PlayerData;
	carsShop->OnCarChanged.Add(this, &WorldManager::OnCarChange);
	carsShop->OnCarActive.Add(this, &WorldManager::OnCarActive);
	if (auto* points = engine::World::Current().Find<CarRecallHolder>()) points->DrawRecallPoint();
}

void WorldManager::SpawnCarShopUI() {
	// Without a shop or a template carDealerShipUI_ stays null, and OpenCarShop then does nothing.
	// The car select screen works the same way.
	if (!carsShop || !_carDealerShipUI) return;
	carDealerShipUI_ = &_carDealerShipUI->Spawn<CarShopUI>();
	carDealerShipUI_->SetCarShop(carsShop);
}

void WorldManager::SpawnCarSelectUI() {
	if (!carsShop || !_carSelectUI) return;
	carSelectUI_ = &_carSelectUI->Spawn<CarSelectUI>();
	carSelectUI_->Init(carsShop, &_playerControllor->Owner(), Fan(), _garageStatusInHouse, _garageStatusOutHouse);
}

void WorldManager::OpenCarShop() {
	if (carDealerShipUI_) carDealerShipUI_->OpenMenu();
}

void WorldManager::OpenCarSelectUI() {
	// The screen is told whether the player is indoors at this moment; it was given both garages
	// in SpawnCarSelectUI.
	if (carSelectUI_) carSelectUI_->OpenSelectUI(_playerControllor->inHouse);
}

}  // namespace game
