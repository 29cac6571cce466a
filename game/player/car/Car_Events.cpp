/*
 * Runs one list of calls on the ride event and another on the exit event. It listens only while
 * enabled, and an event that passes in the meantime is not made up for.
 */
#include "game/player/car/Car_Events.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"

namespace game {

REGISTER_COMPONENT(Car_Events);

void Car_Events::Enabled() {
	GlobalEventSystem::Instance->Listen(GEvent::RideCar, this, &Car_Events::PlayerRides);
	GlobalEventSystem::Instance->Listen(GEvent::ExitCar, this, &Car_Events::PlayerLeaves);
}

void Car_Events::Disabled() {
	if (!GlobalEventSystem::Instance) return;
	GlobalEventSystem::Instance->RemoveListener(GEvent::RideCar, this, &Car_Events::PlayerRides);
	GlobalEventSystem::Instance->RemoveListener(GEvent::ExitCar, this, &Car_Events::PlayerLeaves);
}

}  // namespace game
