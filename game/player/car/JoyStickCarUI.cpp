/*
 * Turns the stick and buttons on the screen into steering, throttle and exit, read afresh at each
 * call.
 */
#include "game/player/car/JoyStickCarUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/player/car/CallCar.h"
#include "game/player/car/CarReset.h"
#include "game/player/controls/Joystick.h"
#include "game/player/controls/PressableButton.h"

namespace game {

REGISTER_COMPONENT(JoyStickCarUI);

float JoyStickCarUI::HorizontalAxis() const {
	return _moveJoystick->Horizontal();
}

float JoyStickCarUI::VerticalAxis() const {
	// With both pedals held, acceleration wins: the result is 1, not 0.
	if (AccelerationButton->IsHeld()) return 1;
	return DecelerationButton->IsHeld() ? -1.f : 0.f;
}

void JoyStickCarUI::ResetCar() {
	// Does nothing without a car, or when it has no CarReset.
	if (auto* watch = ControlledCar ? ControlledCar->Get<CarReset>() : nullptr) watch->Reposition();
}

bool JoyStickCarUI::ExitCarPressed() const {
	return ExitCar->IsHeld();
}

}  // namespace game
