#include "game/online/PlayerMovement.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/physics/CharacterMover.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/player/controls/GameInput.h"
#include "game/player/controls/InputManager.h"

namespace game::LobbyLogic {

REGISTER_COMPONENT(PlayerMovement);

void PlayerMovement::Spawned() {
	_characterController = Get<engine::CharacterMover>();
	_animator = Owner().GetInChildren<engine::Animator>();
	_local = HasInputAuthority();
	if (indicator) indicator->SetActive(_local);
	if (HasStateAuthority()) _currentStamina = _maxStamina;
}

void PlayerMovement::Tick(float seconds) {
	ReadInput();
	SetStateFlags();
	Breathe(seconds);
}

void PlayerMovement::ReadInput() {
	const auto& controls = InputManager::GInputMap().Player;
	const glm::vec2 way = controls.Movement.Value();
	movement = {way.x, 0, way.y};
	_sprint = controls.Run.IsPressed();
}

void PlayerMovement::SetStateFlags() {
	_isWalking = glm::dot(movement, movement) > 0;
	_isRunning = _isWalking && _canRun && _sprint;
}

void PlayerMovement::Breathe(float seconds) {
	if (_isRunning) {
		staminaRecoveyCooldown = staminaRecoveryStartup;
		_currentStamina -= seconds * _staminaReduceRate;
		if (_currentStamina > 0) return;
		_currentStamina = 0;
		_canRun = false;
		return;
	}
	staminaRecoveyCooldown = std::max(0.f, staminaRecoveyCooldown - seconds);
	if (staminaRecoveyCooldown > 0) return;
	_currentStamina = std::min(_maxStamina, _currentStamina + seconds * _staminaRecoveryRate);
	if (_currentStamina > _intialStaminaRequired) _canRun = true;
}

void PlayerMovement::Frame() {
	if (_animator) {
		_animator->SetBool("isWalking", _isWalking);
		_animator->SetBool("isRunning", _isRunning);
	}
	if (!_local) return;
	_characterController->SimpleMove(movement * (_isRunning ? runSpeed : speed));
	if (glm::dot(movement, movement) <= 0.1f) return;
	const float part = std::min(1.f, engine::Clock::Delta() * rotSpeed);
	Owner().SetRotation(glm::slerp(Owner().Rotation(), engine::LookRotation(movement), part));
}

}  // namespace game::LobbyLogic
