/*
 * Moves a person over the navigation mesh and tells the animator how that should look. A
 * destination stops the agent and sets dir; Turn has to run every frame to rotate the body and
 * release the agent, or the person stays where it is. StopMovement cancels both the walk and the
 * turn. Push goes round the agent's path and shifts the body directly, within the limits of the
 * ground. Speeds chosen during a speed effect wait in lastSpeed.
 */
#include "game/npc/NpcGait.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"

namespace game {

REGISTER_COMPONENT(NpcGait);

using engine::Clock;
using Parameters = ConstStrings::AnimatorStrings;

void NpcGait::Created() {
	Agent = Get<engine::NavAgent>();
	animator = Owner().GetInChildren<engine::Animator>(true);
}

// --- where to

bool NpcGait::SetDestination(const glm::vec3& destination) {
	Agent->isStopped = true;
	RotateTowardsPosition(destination);
	return Agent->SetDestination(destination);
}

void NpcGait::RotateTowardsPosition(const glm::vec3& position) {
	const glm::vec3 way = position - Owner().Position();
	dir = engine::Normalised({way.x, 0, way.z});
	canRotate = true;
}

void NpcGait::Turn() {
	if (!canRotate) return;
	if (dir != glm::vec3(0)) {
		// With rotationSpeed at 10, a frame of 0.02 s covers a fifth of what remains, and one of
		// 0.1 s or longer all of it.
		const float part = std::min(Clock::Delta() * rotationSpeed, 1.f);
		Owner().SetRotation(glm::slerp(Owner().Rotation(), engine::LookRotation(dir), part));
		if (glm::dot(Owner().Forward(), dir) <= 0.95f) return;
	}
	dir = glm::vec3(0);
	Agent->isStopped = false;
	canRotate = false;
}

void NpcGait::StopMovement() {
	if (Agent->IsActive()) Agent->isStopped = true;
	Agent->updateRotation = true;
	Agent->SetVelocity(glm::vec3(0));
	animator->SetBool(Parameters::Move, false);
	dir = glm::vec3(0);
	canRotate = false;
}

// Moves the body by way, or up to the edge of the mesh if that comes first. The move is refused
// when it would end farther beside the ground than it began. False therefore means either no move
// at all or one cut short at the edge.
bool NpcGait::Push(const glm::vec3& way) {
	const engine::NavMesh& ground = engine::NavMesh::Current();
	const glm::vec3 here = Owner().Position();
	const auto edge = ground.Raycast(here, here + way);
	glm::vec3 there = edge ? edge->position : here + way;
	// Whoever sits is beside the ground already, and may only come back to it.
	constexpr float seats = 2;  // metres
	const auto before = ground.Nearest(here, seats), after = ground.Nearest(there, seats);
	const auto aside = [](const auto& nearest, const glm::vec3& place) {
		// Only the horizontal distance counts. With no ground within reach the place is rated at
		// the full 2 metres.
		return nearest ? glm::distance(glm::vec2(nearest->position.x, nearest->position.z), {place.x, place.z}) : seats;
	};
	constexpr float hair = 0.02f;  // metres
	// The 0.02 forgives small inaccuracies. From 0.5 beside the ground, a push to 0.4 is allowed
	// and one to 0.6 refused; from the ground itself, 0.01 aside still passes.
	if (aside(after, there) > aside(before, here) + hair) return false;
	// Height follows the ground where there is some near; otherwise that of the pushed position
	// stays.
	if (after) there.y = after->position.y;
	Owner().SetPosition(there);
	return !edge;
}

bool NpcGait::ValidPosition(const glm::vec3& pos) {
	return engine::NavMesh::Current().Nearest(pos, 1).has_value();
}

// --- how fast

void NpcGait::SetToRun() {
	animator->SetBool(Parameters::Running, true);
	animator->SetBool(Parameters::Walking, false);
	animator->SetBool(Parameters::Sitting, false);
	animator->SetBool(Parameters::Move, true);
	SetRunSpeed();
}

void NpcGait::SetToWalk() {
	animator->SetBool(Parameters::Running, false);
	animator->SetBool(Parameters::Walking, true);
	animator->SetBool(Parameters::Sitting, false);
	animator->SetBool(Parameters::Move, true);
	SetNormalSpeed();
}

void NpcGait::SetRunSpeed() {
	SetSpeeds(_runSpeed, _runRotSpeed, 1);
}

void NpcGait::SetNormalSpeed() {
	SetSpeeds(_normalSpeed, _walkRotSpeed, 0);
}

void NpcGait::SetSpeeds(float speed, float rotSpeed, float shown) {
	(isSpeedEffect ? lastSpeed : Agent->speed) = speed;
	Agent->angularSpeed = rotSpeed;
	animator->SetFloat(Parameters::Speed, shown);
}

void NpcGait::SetWalkSpeeds(float speed, float rotSpeed) {
	_normalSpeed = speed;
	_walkRotSpeed = rotSpeed;
}

void NpcGait::SetRunSpeeds(float speed, float rotSpeed) {
	_runSpeed = speed;
	_runRotSpeed = rotSpeed;
}

float NpcGait::RotSpeed() const {
	return Agent->angularSpeed;
}

void NpcGait::SetSpeedEffect(float speed, float animationSpeed) {
	// A second one while the first is on: what is to come back is the speed before the first.
	if (!isSpeedEffect) lastSpeed = Agent->speed;
	isSpeedEffect = true;
	Agent->speed = speed;
	animator->SetSpeed(animationSpeed);
}

void NpcGait::StopSpeedEffect() {
	if (isSpeedEffect) Agent->speed = lastSpeed;
	isSpeedEffect = false;
	animator->SetSpeed(1);
}

}  // namespace game
