/*
 * Switches a collider on when the player gets into a car and off when they get out, by listening
 * to two global events. Until one of them comes, the collider stays as it was.
 */
#include "game/player/car/CarBlockCollider.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"

namespace game {

REGISTER_COMPONENT(CarBlockCollider);

void CarBlockCollider::Created() {
	collider = Get<engine::Collider>();
}

void CarBlockCollider::Enabled() {
	if (!GlobalEventSystem::Instance) return;  // a scene without the game around it
	GlobalEventSystem::Instance->Listen(GEvent::RideCar, this, &CarBlockCollider::ActiveCollider);
	GlobalEventSystem::Instance->Listen(GEvent::ExitCar, this, &CarBlockCollider::DeactiveCollider);
}

void CarBlockCollider::Disabled() {
	if (!GlobalEventSystem::Instance) return;
	// Takes the same event, object and method as in Enabled, so that no event reaches a disabled
	// component.
	GlobalEventSystem::Instance->RemoveListener(GEvent::RideCar, this, &CarBlockCollider::ActiveCollider);
	GlobalEventSystem::Instance->RemoveListener(GEvent::ExitCar, this, &CarBlockCollider::DeactiveCollider);
}

void CarBlockCollider::ActiveCollider() {
	collider->SetEnabled(true);
}
void CarBlockCollider::DeactiveCollider() {
	collider->SetEnabled(false);
}

}  // namespace game
