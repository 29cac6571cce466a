// The player's car: where it is parked, who may call it, and what it is driven with.

#include "engine/physics/RigidBody.h"
#include "engine/scene/World.h"
#include "engine/vehicle/Car.h"
#include "game/core/GameManager.h"
#include "game/player/CallCar.h"
#include "game/player/CarReset.h"
#include "game/player/CarShop.h"
#include "game/player/Car_Input.h"
#include "game/player/GarageStatus.h"
#include "game/player/PlayerControllor.h"
#include "game/player/UserControl.h"
#include "game/world/WorldManager.h"
#include "game/world/effects/CarCameraBlend.h"

namespace game {

void WorldManager::SpawnCar() {
	const std::string& selected = GameManager::Instance->PlayerData.selectedCar;
	// Without a chosen car or a garage nothing is loaded.
	if (selected.empty() || !_garageStatusInHouse) return;
	// The quaternion has w first, so this is no rotation.
	LoadCar(selected, _garageStatusInHouse->carSpawnPosition->Position(), {1, 0, 0, 0});
}

// Needs _carController to be set. The car is stopped before anything else gets hold of it, then
// passed on to the parts that call, watch, film and steer it.
void WorldManager::PrepareCar() {
	_carController->ForceStop();
	if (_callCar) _callCar->Init(_playerControllor, nullptr, _carController);
	if (auto* watch = _carController->Get<CarReset>()) watch->Init(_callCar);
	if (auto* blend = engine::World::Current().Find<CarCameraBlend>(true)) blend->SetCar(&_carController->Body());
	ChooseCarInput();
}

void WorldManager::ChooseCarInput() {
	if (!_carController) return;
	// The two inputs get opposite states, so keys and screen controls don't steer at the same
	// time.
	if (auto* keys = _carController->Get<Car_Input>()) keys->SetEnabled(!UsesScreenControls());
	if (auto* fingers = _carController->Get<UserControl>()) fingers->SetEnabled(UsesScreenControls());
}

void WorldManager::ParkCar(const GarageStatus* garage) {
	if (!_carController || !garage) return;
	engine::Object& car = _carController->Owner();
	// The car is off while its pose changes, and ends up active even if it was off before.
	car.SetActive(false);
	car.SetPose(garage->carSpawnPosition->Position(), {1, 0, 0, 0});
	car.SetActive(true);
}

void WorldManager::InitializeCarShop() {
	if (!carsShop) return;
	// A pointer to the live data, not a copy: the shop works on the same PlayerData as the rest of
	// the game.
	carsShop->PlayerDataProxy = &GameManager::Instance->PlayerData;
	carsShop->OnCarChanged.Add(this, &WorldManager::OnCarChange);
	carsShop->OnCarActive.Add(this, &WorldManager::OnCarActive);
}

}  // namespace game
