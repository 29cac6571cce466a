/*
 * Shows a copy of the player's character on this seat while Car_Exit has somebody recorded. Sit
 * runs on the ride event and on enabling, GetUp on the exit event and on disabling. The copy is
 * stripped of all but its looks before it is switched on.
 */
#include "game/player/car/DriverSeat.h"

#include "engine/animation/Animator.h"
#include "engine/animation/BoneSocket.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/player/car/Car_Exit.h"

namespace game {

REGISTER_COMPONENT(DriverSeat);

namespace {

// What the copy needs to be seen and posed; Sit destroys each component that is none of these.
bool IsSeen(const engine::Component& component) {
	return dynamic_cast<const engine::Animator*>(&component) || dynamic_cast<const engine::MeshRenderer*>(&component) ||
		   dynamic_cast<const engine::BoneSocket*>(&component);
}

}  // namespace

void DriverSeat::Enabled() {
	GlobalEventSystem::Instance->Listen(GEvent::RideCar, this, &DriverSeat::Sit);
	GlobalEventSystem::Instance->Listen(GEvent::ExitCar, this, &DriverSeat::GetUp);
	// A seat enabled during a ride has missed the event, so it looks for itself. In an empty car
	// this does nothing.
	Sit();
}

void DriverSeat::Disabled() {
	GetUp();
	if (!GlobalEventSystem::Instance) return;
	GlobalEventSystem::Instance->RemoveListener(GEvent::RideCar, this, &DriverSeat::Sit);
	GlobalEventSystem::Instance->RemoveListener(GEvent::ExitCar, this, &DriverSeat::GetUp);
}

void DriverSeat::Sit() {
	const auto* exit = Owner().GetInParents<Car_Exit>();
	// Relies on Player_Ride recording the player before it sends the ride event. `figure_` keeps a
	// second call from making a second copy.
	if (!exit || !exit->Player() || figure_) return;
	// The player's character is switched off by now, and so is its copy until all that thinks has been taken out.
	figure_ = &exit->Player()->Copy(&Owner());
	for (engine::Component* part : figure_->GetAllInChildren<engine::Component>(true)) {
		if (!IsSeen(*part)) part->Destroy();
	}
	figure_->SetTag("");
	figure_->SetLocalPosition({0, 0, 0});
	// A quaternion with w first: no turn against the seat.
	figure_->SetLocalRotation({1, 0, 0, 0});
	figure_->SetActive(true);
	if (auto* animator = figure_->GetInChildren<engine::Animator>()) animator->CrossFade("Drive", 0);
}

void DriverSeat::GetUp() {
	if (figure_) figure_->Destroy();
}

}  // namespace game
