/*
 * Steers a person through its navigation agent and keeps the animator's flags in step.
 * SetDestination holds the agent still and records a direction; Turn, called again and again,
 * rotates towards it and then lets the agent go. Walking and running each set flags, speed and
 * turning speed together, while a speed effect parks the ordinary speed in lastSpeed until
 * StopSpeedEffect gives it back.
 */
#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavMesh.h"
#include "game/core/ConstStrings.h"
#include "game/core/kinds/ITarget.h"
#include "game/npc/NpcController.h"

// How a person turns, walks and runs.
namespace game {

using engine::Clock;
using Parameters = ConstStrings::AnimatorStrings;

bool NpcController::SetDestination(const glm::vec3& destination) {
	Agent->isStopped = true;
	RotateTowardsPosition(destination);
	return Agent->SetDestination(destination);
}

void NpcController::RotateTowardsPosition(const glm::vec3& position) {
	const glm::vec3 way = position - Owner().Position();
	// Height is dropped, so that a target above or below doesn't tilt the body.
	dir = engine::Normalised({way.x, 0, way.z});
	canRotate = true;
}

// Covers a part of the remaining angle in each call and frees the agent once the facing is near
// enough: a dot product above 0.95 means within about 18 degrees. The part is capped at 1 so that
// a long frame can't overshoot. A zero dir leaves nothing to face and frees the agent at once.
void NpcController::Turn() {
	if (!canRotate) return;
	if (dir != glm::vec3(0)) {
		const float part = std::min(Clock::Delta() * rotationSpeed, 1.f);
		Owner().SetRotation(glm::slerp(Owner().Rotation(), engine::LookRotation(dir), part));
		if (glm::dot(Owner().Forward(), dir) <= 0.95f) return;
	}
	dir = glm::vec3(0);
	Agent->isStopped = false;
	canRotate = false;
}

void NpcController::StopMovement() {
	if (Agent->IsActive()) Agent->isStopped = true;
	Agent->updateRotation = true;
	Agent->SetVelocity(glm::vec3(0));
	animator->SetBool(Parameters::Move, false);
	dir = glm::vec3(0);
	// Left on, this would make Turn set the agent going again.
	canRotate = false;
}

void NpcController::SetToRun() {
	animator->SetBool(Parameters::Running, true);
	animator->SetBool(Parameters::Walking, false);
	animator->SetBool(Parameters::Sitting, false);
	animator->SetBool(Parameters::Move, true);
	SetRunSpeed();
}

void NpcController::SetToWalk() {
	animator->SetBool(Parameters::Running, false);
	animator->SetBool(Parameters::Walking, true);
	animator->SetBool(Parameters::Sitting, false);
	animator->SetBool(Parameters::Move, true);
	SetNormalSpeed();
}

void NpcController::SetRunSpeed() {
	SetSpeeds(_runSpeed, _runRotSpeed, 1);
}

void NpcController::SetNormalSpeed() {
	SetSpeeds(_normalSpeed, _walkRotSpeed, 0);
}

void NpcController::SetSpeeds(float speed, float rotSpeed, float shown) {
	// While something slows the person down, the speed waits for the end of that.
	(isSpeedEffect ? lastSpeed : Agent->speed) = speed;
	Agent->angularSpeed = rotSpeed;
	animator->SetFloat(Parameters::Speed, shown);
}

void NpcController::SetWalkSpeeds(float speed, float rotSpeed) {
	_normalSpeed = speed;
	_walkRotSpeed = rotSpeed;
}

void NpcController::SetRunSpeeds(float speed, float rotSpeed) {
	_runSpeed = speed;
	_runRotSpeed = rotSpeed;
}

void NpcController::SetSpeedEffect(float speed, float animationSpeed) {
	// A second one while the first is on: what is to come back is the speed before the first.
	if (!isSpeedEffect) lastSpeed = Agent->speed;
	isSpeedEffect = true;
	Agent->speed = speed;
	animator->SetSpeed(animationSpeed);
}

void NpcController::StopSpeedEffect() {
	// Without an effect lastSpeed may be out of date, so the agent keeps its speed.
	if (isSpeedEffect) Agent->speed = lastSpeed;
	isSpeedEffect = false;
	animator->SetSpeed(1);
}

bool NpcController::ValidPosition(const glm::vec3& pos) const {
	return engine::NavMesh::Current().Nearest(pos, 1).has_value();
}

void NpcController::UpdateWalkAnim() {
	// The test avoids a division by zero. Moving at 1 with a speed of 2 shows 0.5.
	if (Agent->speed > 0) animator->SetFloat(Parameters::Speed, glm::length(Agent->Velocity()) / Agent->speed);
}

float NpcController::RotSpeed() const {
	return Agent->angularSpeed;
}

bool NpcController::TargetKnocked() const {
	// Without a Player, or with one that has no ITarget, the answer is false.
	auto* target = Player ? Player->Get<ITarget>() : nullptr;
	return target && target->IsKnocked();
}

bool NpcController::TargetProtected() const {
	auto* target = Player ? Player->Get<ITarget>() : nullptr;
	return target && target->IsProtected();
}

}  // namespace game
