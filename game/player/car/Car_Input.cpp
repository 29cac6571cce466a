/*
 * Reads the driving actions each frame and passes steering, throttle and brake to the car. Exit
 * and reset come before the touch check, so they work in both modes, but the steering is left
 * alone under touch. While the driving controls are not free, the car gets no throttle and a held
 * brake.
 */
#include "game/player/car/Car_Input.h"

#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/player/car/CallCar.h"
#include "game/player/car/CarReset.h"
#include "game/player/car/Car_Exit.h"
#include "game/player/controls/Controls.h"
#include "game/player/controls/GameInput.h"
#include "game/player/controls/InputManager.h"

namespace game {

REGISTER_COMPONENT(Car_Input);

namespace {

// Who steers with the pedal down wants all of both.
glm::vec2 Squared(const glm::vec2& way) {
	// Stretches a round stick range to a square one: (0.6, 0.8) has length 1 and a larger part of
	// 0.8, so it becomes (0.75, 1). A centred stick is returned as it is, since it would divide by
	// zero.
	const float most = std::max(std::abs(way.x), std::abs(way.y));
	return most > 0 ? way * (glm::length(way) / most) : way;
}

}  // namespace

void Car_Input::Created() {
	_carController = Get<engine::Car>();
}

void Car_Input::Frame() {
	const bool free = Controls::Current().AreFree(Controls::Seat::Driving);
	const auto& actions = InputManager::GInputMap().Car;
	// Who drives with fingers may reach for these keys as well.
	if (free && actions.Exit.WasPressedThisFrame()) Get<Car_Exit>()->EjectPlayer();
	if (free && actions.Reset.WasPressedThisFrame()) Get<CarReset>()->Reposition();
	if (Controls::ByTouch()) return;
	if (!free) return _carController->UpdateControls(0, 0, true);
	const glm::vec2 way = Squared(actions.Movement.Value());
	const float pedals = actions.Gas.Value().x - actions.Reverse.Value().x;
	// The pedals win over the stick. When they cancel out, as with 1 and 1, the stick's vertical
	// part decides.
	_carInputData = {way.x, pedals != 0 ? pedals : way.y, actions.Brake.IsPressed()};
	_carController->UpdateControls(_carInputData.horizontal, _carInputData.vertical, _carInputData.brake);
}

}  // namespace game
