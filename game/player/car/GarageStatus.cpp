/*
 * Keeps three flags for who is in the garage: the car, the player and the follower. Entering and
 * leaving both go through SetStatus, and the car's flag also shows or hides the board.
 */
#include "game/player/car/GarageStatus.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Picture.h"
#include "engine/vehicle/Car.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"

namespace game {

REGISTER_COMPONENT(GarageStatus);

void GarageStatus::SetCar(bool isIn) {
	carInGarage = isIn;
	// The picture's parent is switched, so the board goes with it.
	if (carImage) carImage->Owner().Parent()->SetActive(isIn);
}

void GarageStatus::Enabled() {
	// Brings the board in line with the stored flag.
	SetCar(carInGarage);
	GlobalEventSystem::Instance->Listen(GEvent::RideCar, this, &GarageStatus::PlayerRides);
}

void GarageStatus::Disabled() {
	if (GlobalEventSystem::Instance)
		GlobalEventSystem::Instance->RemoveListener(GEvent::RideCar, this, &GarageStatus::PlayerRides);
}

void GarageStatus::SetStatus(const engine::Collider& other, bool isIn) {
	if (other.Get<engine::Car>())
		SetCar(isIn);
	else if (other.Get<PlayerControllor>())
		playerInGarage = isIn;
	else if (&other.Owner() == CityPlayer::Fan())
		followerInGarage = isIn;
}

}  // namespace game
