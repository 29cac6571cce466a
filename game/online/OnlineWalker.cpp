/*
 * Moves, turns and animates a networked figure. Walk turns input into movement and records the
 * result in gait, from which UpdateAnimation sets the animator.
 */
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
	if (HasStateAuthority()) gait._currentStamina = stamina_._maxStamina;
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
	// canRun is read before Breathe, so a change that Breathe makes to it counts from the next
	// call.
	gait._isRunning = gait._isWalking && _runAbility && stamina_.canRun && sprint;
	stamina_.Breathe(gait._isRunning, seconds);
	gait._currentStamina = stamina_._currentStamina;
	_characterController->SimpleMove(movement * (gait._isRunning ? runSpeed : speed), seconds);
	// Compares the squared length: an input of 0.3 gives 0.09, which moves the figure without
	// turning it.
	if (!_followMovDir || glm::dot(movement, movement) <= 0.1f) return;
	// At a rotSpeed of 10, a step of 0.02 s turns a fifth of the way; the cap keeps long steps
	// from overshooting.
	const float part = std::min(1.f, seconds * rotSpeed);
	Owner().SetRotation(glm::slerp(Owner().Rotation(), engine::LookRotation(movement), part));
}

void OnlineWalker::UpdateAnimation() {
	if (!_animator) return;
	_animator->SetBool("isWalking", gait._isWalking);
	_animator->SetBool("isRunning", gait._isRunning);
}

}  // namespace game
