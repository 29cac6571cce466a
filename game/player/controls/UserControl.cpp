/*
 * Feeds the car two axes and a brake from the chosen layout each frame, but only while the player
 * plays by touch.
 */
#include "game/player/controls/UserControl.h"

#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/player/car/CallCar.h"
#include "game/player/car/Car_Exit.h"
#include "game/player/controls/ControlUI.h"
#include "game/player/controls/Controls.h"

namespace game {

REGISTER_COMPONENT(UserControl);

void UserControl::Created() {
	ControlledCar = Get<engine::Car>();
}

void UserControl::Frame() {
	if (!Controls::ByTouch()) return;  // whoever has the keys drives with them
	Horizontal = Vertical = 0;
	// When the controls are not free for driving, the car brakes and the layout is not read, so
	// both axes stay 0.
	Brake = !Controls::Current().AreFree(Controls::Seat::Driving);
	if (const ControlUI* control = Brake ? nullptr : CurrentUIControl.Get()) {
		Horizontal = control->HorizontalAxis();
		Vertical = control->VerticalAxis();
		// Must come before UpdateControls, which then gets the zero axes and the brake that
		// ExitCar sets.
		if (control->Exit()) ExitCar();
	}
	ControlledCar->UpdateControls(Horizontal, Vertical, Brake);
}

void UserControl::ExitCar() {
	auto* exit = Get<Car_Exit>();
	if (!exit->Player()) return;
	engine::RigidBody& body = ControlledCar->Body();
	// Leaves a fifth of the speed: 20 becomes 4.
	body.SetVelocity(body.Velocity() / 5.f);
	exit->EjectPlayer();
	Horizontal = Vertical = 0;
	Brake = true;
}

void UserControl::StopCar() {
	ControlledCar->UpdateControls(0, 0, true);
}

}  // namespace game
