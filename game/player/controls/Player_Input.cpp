/*
 * Copies the state of the input actions into one struct each frame, then hands the whole of it to
 * the character first and to the hands second. The action map belongs to InputManager, yet it goes
 * on and off with this component.
 */
#include "game/player/controls/Player_Input.h"

#include "engine/scene/ClassInfo.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Pick.h"
#include "game/player/controls/GameInput.h"
#include "game/player/controls/InputManager.h"

namespace game {

REGISTER_COMPONENT(Player_Input);

void Player_Input::Created() {
	_playerController = Get<PlayerControllor>();
	_playerPick = Get<Player_Pick>();
	if (autoEnableInput) InputManager::GInputMap().Player.map.Enable();
}

void Player_Input::Enabled() {
	InputManager::GInputMap().Player.map.Enable();
}
void Player_Input::Disabled() {
	InputManager::GInputMap().Player.map.Disable();
}

// ReadInput leaves these two fields alone, so they hold from frame to frame until the next call
// and go out with every reading.
void Player_Input::SetPlayerInputAimAndThrow(bool aim, bool Throw) {
	_playerInput.aim = aim;
	_playerInput.Throw = Throw;
}

void Player_Input::ReadInput() {
	const auto& actions = InputManager::GInputMap().Player;
	const glm::vec2 way = actions.Movement.Value();
	const glm::vec2 aim = actions.Aim.Value();
	// The stick's y becomes z on the ground plane: (0, 1) turns into (0, 0, 1).
	_playerInput.moveInput = {way.x, 0, way.y};
	_playerInput.throwInput = {aim.x, 0, aim.y};
	_playerInput.attack = actions.Attack.WasPerformedThisFrame();
	_playerInput.run = actions.Run.IsPressed();
	// Nobody reaches through an open screen for what lies or stands in the city.
	const bool canReach = !_playerController || !_playerController->Frozen();
	// Only these four are held back from a frozen character; movement, aim, attack and run go
	// through as read.
	_playerInput.pick = canReach && actions.Pick.WasPressedThisFrame();
	_playerInput.drop = canReach && actions.Drop.WasPressedThisFrame();
	_playerInput.ride = canReach && actions.Ride.WasPerformedThisFrame();
	_playerInput.interact = canReach && actions.Interact.WasPerformedThisFrame();
	if (_playerController) _playerController->SetPlayerInput(_playerInput);
	if (_playerPick) _playerPick->SetPlayerInput(_playerInput);
}

}  // namespace game
