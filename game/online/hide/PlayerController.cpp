#include "game/online/hide/PlayerController.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/physics/CharacterMover.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/Session.h"
#include "game/player/CameraManager.h"

namespace game {

REGISTER_COMPONENT(PlayerController);

int PlayerController::Player() const {
	return Network().InputAuthority();
}

HideNSeekInput PlayerController::Input() const {
	HideNSeekInput input;
	const engine::Json& record = Session().InputOf(Player());
	if (!record.is_null()) engine::ReadJson(record, input);
	return input;
}

void PlayerController::Spawned() {
	_animator = Owner().GetInChildren<engine::Animator>();
	_characterController = Get<engine::CharacterMover>();
	_currentStamina = _maxStamina;
	if (!HasInputAuthority()) return;
	if (indicator) indicator->SetActive(true);
	if (CameraManager* cameras = CameraManager::Instance()) {
		cameras->SetTarget(&Owner(), CameraIDs::PlayerOut);
		cameras->GetCam(CameraIDs::PlayerOut)->Snap();
	}
}

void PlayerController::Tick(float seconds) {
	const HideNSeekInput input = Input();
	const glm::vec2 way = CanMove ? input.direction : glm::vec2(0);
	movement = {way.x, 0, way.y};
	_isWalking = glm::dot(movement, movement) > 0;
	_isRunning = _isWalking && _runAbility && _canRun && input.thirdAbility;
	CheckStaminaState(seconds);
}

void PlayerController::CheckStaminaState(float seconds) {
	if (_isRunning) {
		staminaRecoveyCooldown = staminaRecoveryStartup;
		_currentStamina = std::max(0.f, _currentStamina - seconds);
		if (_currentStamina == 0) _canRun = false;
		return;
	}
	staminaRecoveyCooldown = std::max(0.f, staminaRecoveyCooldown - seconds);
	if (staminaRecoveyCooldown > 0) return;
	_currentStamina = std::min(_maxStamina, _currentStamina + seconds);
	if (_currentStamina > _intialStaminaRequired) _canRun = true;
}

void PlayerController::Frame() {
	if (_animator) {
		_animator->SetBool("isWalking", _isWalking);
		_animator->SetBool("isRunning", _isRunning);
	}
	if (!Network().IsSpawned() || !HasStateAuthority()) return;
	_characterController->SimpleMove(movement * (_isRunning ? runSpeed : speed));
	if (!_followMovDir || glm::dot(movement, movement) <= 0.1f) return;
	const float part = std::min(1.f, engine::Clock::Delta() * rotSpeed);
	Owner().SetRotation(glm::slerp(Owner().Rotation(), engine::LookRotation(movement), part));
}

void PlayerController::Rotate45() {
	Owner().SetRotation(engine::FromEuler({0, 45, 0}) * Owner().Rotation());
}

}  // namespace game
