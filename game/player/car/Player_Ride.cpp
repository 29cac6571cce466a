/*
 * Finds a car near the player and puts them into it. Each update of the detector makes CheckForCar
 * choose `_car` and tell the listeners; Frame then waits for the ride input, and RideCar makes the
 * change. `inCar` is set here but cleared by Car_Exit, which also takes the player off the car
 * again.
 */
#include "game/player/car/Player_Ride.h"

#include "engine/base/Maths.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/player/PlayerControllor.h"
#include "game/player/PlayerDetector.h"
#include "game/player/ThrowAim.h"
#include "game/player/car/Car_Exit.h"
#include "game/player/controls/Controls.h"

namespace game {

REGISTER_COMPONENT(Player_Ride);

void Player_Ride::Created() {
	_playerControllor = Get<PlayerControllor>();
}

void Player_Ride::Enabled() {
	_playerDetector = Get<PlayerDetector>();
	_playerDetector->DetectionUpdated.Add(this, &Player_Ride::CheckForCar);
}

void Player_Ride::Disabled() {
	if (_playerDetector) _playerDetector->DetectionUpdated.Remove(this, &Player_Ride::CheckForCar);
}

void Player_Ride::CheckForCar() {
	_car = nullptr;
	_isCarInRange = false;
	// Nobody drives off from within the house.
	if (_playerControllor->inHouse) return NoCarFound();
	// The nearest that they look at, or else the nearest.
	for (const auto& collider : _playerDetector->DetectedItems()) {
		auto* car = collider ? collider->Get<engine::Car>() : nullptr;
		if (!car) continue;
		const bool isAhead = IsAhead(car->Owner().Position());
		// The first car is kept until one ahead turns up. If the first is behind the player and
		// the second in front, the second replaces it and the search ends; with none in front, the
		// first stays.
		if (isAhead || !_car) _car = car;
		if (isAhead) break;
	}
	_isCarInRange = static_cast<bool>(_car);
	if (_car)
		CarFound(_car->Owner().Position());
	else
		NoCarFound();
}

bool Player_Ride::IsAhead(const glm::vec3& place) const {
	constexpr float within60Degrees = 0.5f;
	// For two directions of length 1 the dot product is the cosine of the angle between them, and
	// that of 60 degrees is 0.5. So this covers 60 degrees to each side.
	return glm::dot(engine::Normalised(place - Owner().Position()), Owner().Forward()) >= within60Degrees;
}

void Player_Ride::Frame() {
	if (inCar || !_isCarInRange || !_car || !_playerControllor->GetPlayerInput().ride) return;
	if (_playerControllor->IsKnocked() || _playerControllor->inHouse || Get<ThrowAim>()->IsAiming()) return;
	RideCar();
}

void Player_Ride::RideCar() {
	// Checked again because others may call this directly. Being knocked down, in the house or
	// aiming is checked only in Frame.
	if (!_car || inCar) return;
	inCar = true;
	Owner().SetParent(&_car->Owner());
	Owner().SetLocalPosition({0, 0, 0});
	Owner().SetActive(false);
	_playerControllor->stamina.FullStamina();
	// Must come before the event, as must switching the character off: DriverSeat answers the
	// event by asking Car_Exit for the player and copying them.
	_car->Get<Car_Exit>()->SetPlayer(&Owner());
	Controls::Current().Sit(Controls::Seat::Driving);
	GlobalEventSystem::Instance->CallEvent(GEvent::RideCar);
}

}  // namespace game
