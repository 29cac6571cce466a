/*
 * Turns the player's car actions into controls for the car on the same object, each frame.
 * Movement's x becomes horizontal and its y vertical; the brake is just on or off.
 */
#include "game/player/Car_Input.h"

#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/player/Car_Exit.h"
#include "game/player/GameInput.h"
#include "game/player/InputManager.h"

namespace game {

REGISTER_COMPONENT(Car_Input);

void Car_Input::Created() {
	_carController = Get<engine::Car>();
}

void Car_Input::Frame() {
	const auto& actions = InputManager::GInputMap().Car;
	const glm::vec2 way = actions.Movement.Value();
	_carInputData = {way.x, way.y, actions.Brake.IsPressed()};
	if (actions.Exit.WasPressedThisFrame()) Get<Car_Exit>()->EjectPlayer();
	_carController->UpdateControls(_carInputData.horizontal, _carInputData.vertical, _carInputData.brake);
}

}  // namespace game
