#include "game/player/controls/UserControl.h"

#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/player/car/CallCar.h"
#include "game/player/car/Car_Exit.h"
#include "game/player/controls/GameInput.h"
#include "game/player/controls/InputManager.h"
#include "game/start/WorldManager.h"
#include "game/ui/ControlUI.h"

namespace game {

REGISTER_COMPONENT(UserControl);

void UserControl::Created() {
	ControlledCar = Get<engine::Car>();
}

void UserControl::Frame() {
	// Whoever takes the keys again wants to drive with them.
	const auto& keys = InputManager::GInputMap().Car;
	if (keys.Movement.IsPressed() || keys.Gas.IsPressed()) return WorldManager::Instance->ActivateKeyboardControl();
	Horizontal = Vertical = 0;
	Brake = false;
	if (const ControlUI* control = CurrentUIControl) {
		Horizontal = control->HorizontalAxis();
		Vertical = control->VerticalAxis();
		if (control->Exit()) ExitCar();
	}
	ControlledCar->UpdateControls(Horizontal, Vertical, Brake);
}

void UserControl::ExitCar() {
	auto* exit = Get<Car_Exit>();
	if (!exit->Player()) return;
	engine::RigidBody& body = ControlledCar->Body();
	body.SetVelocity(body.Velocity() / 5.f);
	exit->EjectPlayer();
	Horizontal = Vertical = 0;
	Brake = true;
}

void UserControl::StopCar() {
	ControlledCar->UpdateControls(0, 0, true);
}

}  // namespace game
