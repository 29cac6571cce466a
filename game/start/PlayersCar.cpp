/*
 * Loads the player's car, parks it, and switches camera, controls and navigation when the player
 * gets in or out. SpawnCar and OnCarChange both go through LoadCar, whose callback leads to
 * OnCarLoaded, where the former car is destroyed and the new one registered, and on to PrepareCar,
 * which introduces it to the camera, the UI and the other helpers. CityPlayer::Car() is the state
 * they share and may be null until a load has ended; carAddress_ tells which car it is.
 */
#include "game/start/PlayersCar.h"

#include "engine/base/Console.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/account/profile/GameManager.h"
#include "game/core/AddressablesUtility.h"
#include "game/core/events/EventsManager.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/economy/cars/CarSelectUI.h"
#include "game/economy/cars/CarShop.h"
#include "game/economy/cars/CarShopUI.h"
#include "game/missions/follower/NpcFollower.h"
#include "game/npc/crowd/TrafficManager.h"
#include "game/player/CameraManager.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/car/CallCar.h"
#include "game/player/car/CarReset.h"
#include "game/player/car/Car_Exit.h"
#include "game/player/car/GarageStatus.h"
#include "game/player/car/Ride.h"
#include "game/player/controls/InputManager.h"
#include "game/start/LookFor.h"
#include "game/ui/UIManager.h"
#include "game/ui/map/CarRecallHolder.h"
#include "game/ui/navigation/NavigationManager.h"
#include "game/world/effects/CarCameraBlend.h"
#include "game/world/occlusion/FadeBlockingObject.h"

namespace game {

REGISTER_COMPONENT(PlayersCar);

void PlayersCar::Started() {
	LookFor(_fadeBlockingObject);
	engine::Console::Add("CarS", "Activate Car Shop", this, &PlayersCar::OpenCarShop);
	GlobalEventSystem::Instance->Listen(GEvent::RideCar, this, &PlayersCar::OnPlayerRideCar);
	GlobalEventSystem::Instance->Listen(GEvent::ExitCar, this, &PlayersCar::OnPlayeExitCar);
}

void PlayersCar::Disabled() {
	// The event system can be gone already when this component is switched off, and its listeners
	// with it.
	if (!GlobalEventSystem::Instance) return;
	GlobalEventSystem::Instance->RemoveListener(GEvent::RideCar, this, &PlayersCar::OnPlayerRideCar);
	GlobalEventSystem::Instance->RemoveListener(GEvent::ExitCar, this, &PlayersCar::OnPlayeExitCar);
}

void PlayersCar::Frame() {
	const engine::Car* car = CityPlayer::Car();
	if (!car) return;
	const float speed = car->CurrentSpeed();
	const bool forwards = glm::dot(car->Body().Velocity(), car->Owner().Forward()) > 0;
	_fadeBlockingObject->playerSpeed = speed;
	// Below a speed of 1 the car counts as standing, so that tiny movements don't make the
	// direction jump between 1 and -1. At a speed of 5 with the velocity against Forward, the dot
	// product is negative and the direction is -1.
	_fadeBlockingObject->playerDirection = speed < 1 ? 0 : (forwards ? 1 : -1);
}

// --- the steps of the start

void PlayersCar::SpawnCar() {
	if (auto* blend = engine::World::Current().Find<CarCameraBlend>(true)) blend->Init();
	const std::string& selected = PlayerData::Current().selectedCar;
	// No load is begun here for a player without a chosen car, which leaves carLoad_ invalid;
	// IsThere counts that as settled.
	if (selected.empty() || !_garageStatusInHouse) return;
	LoadCar(selected, _garageStatusInHouse->carSpawnPosition->Position(), {1, 0, 0, 0});
}

bool PlayersCar::IsThere() const {
	// True as soon as there is nothing left to wait for: a car exists, the load has ended, even
	// without a car, or none was begun.
	return CityPlayer::Car() || carLoad_.IsDone() || !carLoad_.IsValid();
}

void PlayersCar::InitializeCarShop() {
	if (!carsShop) return;
	carsShop->PlayerDataProxy = &PlayerData::Current();
	carsShop->OnCarChanged.Add(this, &PlayersCar::OnCarChange);
	carsShop->OnCarActive.Add(this, &PlayersCar::OnCarActive);
	if (auto* points = engine::World::Current().Find<CarRecallHolder>()) points->DrawRecallPoint();
}

void PlayersCar::SpawnCarShopUI() {
	// Without a shop or a template no menu is made, and OpenCarShop then does nothing. The same
	// holds for the menu of SpawnCarSelectUI.
	if (!carsShop || !_carDealerShipUI) return;
	carDealerShipUI_ = &_carDealerShipUI->Spawn<CarShopUI>();
	carDealerShipUI_->SetCarShop(carsShop);
}

void PlayersCar::SpawnCarSelectUI() {
	if (!carsShop || !_carSelectUI) return;
	carSelectUI_ = &_carSelectUI->Spawn<CarSelectUI>();
	carSelectUI_->Init(carsShop, &CityPlayer::Character()->Owner(), CityPlayer::Fan(), _garageStatusInHouse,
					   _garageStatusOutHouse);
}

// --- another car

void PlayersCar::OnCarChange(const std::string& carAddress, const glm::vec3& position, const glm::quat& rotation) {
	carLoad_ = {};  // nobody wants the one that is still on its way
	// A car with the same address is only moved. Another address, or no car at all yet, takes the
	// way through LoadCar.
	if (!CityPlayer::Car() || carAddress != carAddress_) return LoadCar(carAddress, position, rotation);
	engine::Object& car = CityPlayer::Car()->Owner();
	// The car is off while its pose changes and ends up on, so a car that OnCarActive had hidden
	// shows again after this.
	car.SetActive(false);
	car.SetPose(position, rotation);
	car.SetActive(true);
}

void PlayersCar::OnCarActive(bool isActive) {
	if (CityPlayer::Car()) CityPlayer::Car()->Owner().SetActive(isActive);
}

void PlayersCar::LoadCar(const std::string& address, const glm::vec3& position, const glm::quat& rotation) {
	carLoad_ = AddressablesUtility::LoadAssetAsync<engine::Template>(
		address, this, [this, address, position, rotation](const engine::Template* car) {
			// On failure the former car and carAddress_ stay as they were. It is switched on in
			// case it was hidden meanwhile.
			if (car)
				OnCarLoaded(*car, address, position, rotation);
			else
				OnCarActive(true);  // the former one stays
		});
}

void PlayersCar::OnCarLoaded(const engine::Template& car, const std::string& address, const glm::vec3& position,
							 const glm::quat& rotation) {
	if (engine::Car* former = CityPlayer::Car()) {
		// The player has to be out before the car is destroyed, or they would still be sitting in
		// it.
		former->Get<Car_Exit>()->EjectPlayer();
		former->Owner().Destroy();
	}
	// The template must have an engine::Car in it, as the result is used without a test.
	engine::Car& newCar = *car.Spawn(position, rotation).GetInChildren<engine::Car>(true);
	carAddress_ = address;
	// Has to come before ShowCarToTraffic, which takes the car from CityPlayer and not from a
	// parameter.
	CityPlayer::SetCar(&newCar);
	ShowCarToTraffic();
	PrepareCar(newCar);
}

void PlayersCar::PrepareCar(engine::Car& car) {
	_fadeBlockingObject->SetCar(&car.Owner());
	CameraManager::Instance()->SetTarget(&car.Owner(), CameraIDs::Car);
	UIManager::Instance->SetCarReference(&car);
	UIManager::Instance->ChangeCarControlUI(GameManager::Instance->gameplaySettings.CarControlId);
	car.ForceStop();
	if (_callCar) _callCar->Init(CityPlayer::Character(), CityPlayer::Fan(), &car);
	if (auto* watch = car.Get<CarReset>()) watch->Init(_callCar);
	if (auto* blend = engine::World::Current().Find<CarCameraBlend>(true)) blend->SetCar(&car.Body());
}

void PlayersCar::ShowCarToTraffic() const {
	auto* traffic = TrafficManager::Instance();
	if (!traffic || !CityPlayer::Car()) return;
	engine::Object& car = CityPlayer::Car()->Owner();
	traffic->ride = car.GetInChildren<Ride>(true);
	traffic->Car = &car;
}

void PlayersCar::ParkCar(bool inHouse) {
	const GarageStatus* garage = inHouse ? _garageStatusInHouse : _garageStatusOutHouse;
	// Without a car or a garage on that side of the door, nothing is moved, so the doors can call
	// this for a player who has no car.
	if (!CityPlayer::Car() || !garage) return;
	engine::Object& car = CityPlayer::Car()->Owner();
	car.SetActive(false);
	car.SetPose(garage->carSpawnPosition->Position(), {1, 0, 0, 0});
	car.SetActive(true);
}

// --- in and out

void PlayersCar::OnPlayerRideCar() {
	if (CityPlayer::Fan()) CityPlayer::Fan()->SetActive(false);
	_fadeBlockingObject->ChangeTargetToPlayerCar();
	Change2CarCamera();
	// The controls for walking go off before those for driving come on, so that one key doesn't
	// serve both. OnPlayeExitCar does it the other way round.
	InputManager::Instance->DisableInput(InputMap::Player);
	InputManager::Instance->EnableInput(InputMap::Car);
	NavigationManager::Instance->SetPlayer(&CityPlayer::Car()->Owner());
	CityPlayer::Car()->NormalState();
}

void PlayersCar::OnPlayeExitCar() {
	// The fan was switched off for the ride, and takes up a place beside the player again here.
	if (CityPlayer::Fan()) CityPlayer::Fan()->Get<NpcFollower>()->StandBesidePlayer();
	Change2PlayerCamera();
	_fadeBlockingObject->ChangeTargetToPlayerCharacter();
	InputManager::Instance->DisableInput(InputMap::Car);
	InputManager::Instance->EnableInput(InputMap::Player);
	NavigationManager::Instance->SetPlayer(&CityPlayer::Character()->Owner());
	if (CityPlayer::Car()) CityPlayer::Car()->ForceStop();
}

void PlayersCar::Change2CarCamera() {
	EventsManager::CameraEvents().RaiseDisableCamera(CameraIDs::PlayerOut);
	EventsManager::CameraEvents().RaiseEnableCamera(CameraIDs::Car);
}

void PlayersCar::Change2PlayerCamera() {
	CameraManager::Instance()->EnableCamera(CameraIDs::PlayerOut);
	CameraManager::Instance()->DisableCamera(CameraIDs::Car);
}

// --- the dealership, and the choice at home

void PlayersCar::OpenCarShop() {
	if (carDealerShipUI_) carDealerShipUI_->OpenMenu();
}

void PlayersCar::OpenCarSelectUI() {
	// The menu is told whether the player is at home, as it was given both garages in
	// SpawnCarSelectUI. Before that step this does nothing.
	if (carSelectUI_) carSelectUI_->OpenSelectUI(CityPlayer::Character()->inHouse);
}

}  // namespace game
