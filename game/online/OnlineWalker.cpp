#include "game/online/OnlineWalker.h"

#include "engine/animation/Animator.h"
#include "engine/base/Maths.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/physics/CharacterMover.h"
#include "engine/scene/Object.h"
#include "game/player/CameraManager.h"

namespace game {

void OnlineWalker::Spawned() {
	_characterController = Get<engine::CharacterMover>();
	_animator = Owner().GetInChildren<engine::Animator>();
	if (indicator) indicator->SetActive(HasInputAuthority());
	if (HasStateAuthority()) gait._currentStamina = _maxStamina;
}

void OnlineWalker::Follow() {
	CameraManager* cameras = CameraManager::Instance();
	if (!cameras) return;
	cameras->SetTarget(&Owner(), CameraIDs::PlayerOut);
	cameras->GetCam(CameraIDs::PlayerOut)->Snap();
}

void OnlineWalker::Walk(const glm::vec2& way, bool sprint, float seconds) {
	const glm::vec3 movement(way.x, 0, way.y);
	gait._isWalking = glm::dot(movement, movement) > 0;
	gait._isRunning = gait._isWalking && _runAbility && _canRun && sprint;
	CheckStaminaState(seconds);
	_characterController->SimpleMove(movement * (gait._isRunning ? runSpeed : speed), seconds);
	if (!_followMovDir || glm::dot(movement, movement) <= 0.1f) return;
	const float part = std::min(1.f, seconds * rotSpeed);
	Owner().SetRotation(glm::slerp(Owner().Rotation(), engine::LookRotation(movement), part));
}

void OnlineWalker::CheckStaminaState(float seconds) {
	if (gait._isRunning) {
		staminaRecoveyCooldown = staminaRecoveryStartup;
		gait._currentStamina = std::max(0.f, gait._currentStamina - seconds * _staminaReduceRate);
		if (gait._currentStamina == 0) _canRun = false;
		return;
	}
	staminaRecoveyCooldown = std::max(0.f, staminaRecoveyCooldown - seconds);
	if (staminaRecoveyCooldown > 0) return;
	gait._currentStamina = std::min(_maxStamina, gait._currentStamina + seconds * _staminaRecoveryRate);
	if (gait._currentStamina > _intialStaminaRequired) _canRun = true;
}

void OnlineWalker::UpdateAnimation() {
	if (!_animator) return;
	_animator->SetBool("isWalking", gait._isWalking);
	_animator->SetBool("isRunning", gait._isRunning);
}

}  // namespace game
