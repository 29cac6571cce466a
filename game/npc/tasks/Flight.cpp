/*
 * Gets a person out of danger, on foot from the player or with a leap from a car. FindEscapePoint
 * writes EscapePos on the gait and RunAway reads it, so the search has to succeed before the run
 * starts. AvoidCar works without a path: it switches the agent off, pushes the person along a
 * chosen side for a fraction of a second, and switches the agent on again in End.
 */
#include "game/npc/tasks/Flight.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/PhysicsWorld.h"
#include "game/core/ConstStrings.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcMoods.h"
#include "game/npc/NpcScares.h"

namespace game::tree {

REGISTER_TREE_TASK(AvoidCar);
REGISTER_TREE_TASK(FindEscapePoint);
REGISTER_TREE_TASK(RunAway);

using engine::Clock;
using engine::Random;
using engine::TaskStatus;
using Parameters = ConstStrings::AnimatorStrings;

namespace {

glm::vec3 Flat(const glm::vec3& way) {
	return {way.x, 0, way.z};
}

// How fast one is in the course of a leap: off at once, softly down.
const engine::KeyCurve<float> jumpCurve{{0, 0.8f}, {0.3f, 1.2f}, {1, 0.5f}};

}  // namespace

// --- from the player

TaskStatus FindEscapePoint::Tick() {
	// Straight away from the player comes first, then 40 degrees to one side drawn by lot, and at
	// last random places round about.
	const glm::vec3 away = engine::Normalised(Flat(Position() - PlayerPosition()));
	if (FindEscape(away)) return TaskStatus::Success;
	const float aside = Random::Below(100) <= 50 ? 40.f : -40.f;
	if (FindEscape(engine::FromEuler({0, aside, 0}) * away)) return TaskStatus::Success;
	// The bound is included: with maxTries at 10 and 5 samples each, up to 55 places are looked
	// up, within 5 m of the person.
	for (int i = 0; i <= maxTries; ++i) {
		if (RandomPoint(Position(), 2 * searchRaduis)) return TaskStatus::Success;
	}
	return TaskStatus::Failure;
}

// Up to the next wall, unless that stands right here.
bool FindEscapePoint::FindEscape(const glm::vec3& direction) const {
	using Names = ConstStrings::LayerStrings;
	// With the default values 2.5 + 5 = 7.5 m.
	const float far = searchRaduis + minEscapeDistance;
	const glm::vec3 eye = Position() + glm::vec3(0, 1 / 3.f, 0);
	engine::Hit wall;
	if (!engine::PhysicsWorld::Current().Raycast(eye, direction, far, &wall,
												 engine::Layers::Mask({Names::BUILDINGS, Names::HOUSE}))) {
		Gait().EscapePos = Position() + direction * far;
		return true;
	}
	if (wall.distance <= 2) return false;
	// One metre before the wall: a wall 5 m off gives a place 4 m away.
	Gait().EscapePos = wall.point - direction;
	return true;
}

bool FindEscapePoint::RandomPoint(const glm::vec3& centre, float range) const {
	for (int i = 0; i < numberOfSamples; ++i) {
		// A random point may lie off the mesh, so the nearest place on it is taken, if there is
		// one within maxDistanceAway.
		const auto place = engine::NavMesh::Current().Nearest(centre + Random::InSphere() * range, maxDistanceAway);
		if (!place) continue;
		Gait().EscapePos = place->position;
		return true;
	}
	return false;
}

void RunAway::Begin() {
	timer_ = reEvaluateTime;
	timerStuck_ = stuckTime;
	Gait().Agent->ResetPath();
	Gait().SetToRun();
	Gait().SetDestination(Gait().EscapePos);
	Npc().LeavePlace();
}

TaskStatus RunAway::Tick() {
	timer_ -= Clock::Delta();
	// Height is ignored, since EscapePos may have been taken from a ray above the ground.
	const bool isThere = glm::length(Flat(Gait().EscapePos - Position())) < Reach();
	if (!Gait().Agent->PathPending() && isThere) return TaskStatus::Success;
	const glm::vec3 moved = Position() - currentPosition_;
	// Compares squares: 1e-10 means a hundredth of a millimetre since the last tick. Any larger
	// move starts the stuck timer afresh.
	if (glm::dot(moved, moved) < 1e-10f) {
		timerStuck_ -= Clock::Delta();
		if (timerStuck_ <= 0) return TaskStatus::Failure;
	} else {
		currentPosition_ = Position();
		timerStuck_ = stuckTime;
	}
	return timer_ <= 0 ? TaskStatus::Failure : TaskStatus::Running;
}

void RunAway::End() {
	Gait().SetNormalSpeed();
	Gait().StopMovement();
}

// --- from a car

void AvoidCar::Begin() {
	NpcController& npc = Npc();
	npc.Gait->Agent->SetEnabled(false);
	// Threat 0 gives 4 m/s, 0.5 gives 7 and 1 gives 10.
	currentSpeed_ = engine::Lerp(_minAvoidCarSpeed, _maxAvoidCarSpeed, _carThreatLevel);
	ChooseDirection();
	npc.Activity->AssigningRole();
	npc.Gait->StopMovement();
	npc.Moods->PlaySurprisedAudio();
	// Both are cleared first, so that a trigger left from an earlier leap can't play along with
	// the new one.
	npc.animator->ResetTrigger(Parameters::CarHittingL);
	npc.animator->ResetTrigger(Parameters::CarHittingR);
	npc.animator->SetTrigger(isOnRight_ ? Parameters::CarHittingL : Parameters::CarHittingR);
	npc.SetInvincible(false);
	npc.LeavePlace();
	timer_ = 0;
}

void AvoidCar::ChooseDirection() {
	const engine::Object* avoided = Npc().Scares->AvoidedCar();
	if (!avoided) return;
	const glm::vec3 toCar = Flat(avoided->Position() - Position());
	const glm::vec3 side = SideOf(*avoided, toCar);
	constexpr float sameWay = 0.5f;  // within 60 degrees
	// An early return keeps the direction, the rotation and the side of the animation together.
	// Both tests must pass: a car from elsewhere changes the side at once, even within the holding
	// time.
	if (Clock::Now() < directionHoldsUntil_ && glm::dot(direction_, side) > sameWay) return;
	directionHoldsUntil_ = Clock::Now() + _timeBeforeRecalculate;
	direction_ = side;
	Owner().SetRotation(engine::LookRotation(engine::Normalised(toCar)));
	// Needs the rotation set just above, because it compares the leap with the new forward
	// direction.
	isOnRight_ = engine::SignedAngle(direction_, Owner().Forward(), engine::Up) > 0;
}

// Away from the line on which the car drives: to the side where one stands already, if there is room.
glm::vec3 AvoidCar::SideOf(const engine::Object& car, const glm::vec3& toCar) const {
	constexpr float onTheLine = 0.02f, clear = 1.3f;  // metres from the car's middle
	const glm::vec3 right = engine::Normalised(Flat(car.Right()));
	// How far the person stands to the car's right; negative means left. The sign is turned
	// because toCar leads from the person to the car.
	const float aside = -glm::dot(toCar, right);
	if (std::abs(aside) < onTheLine) {
		const glm::vec3 way = engine::Normalised(toCar);
		// On the line neither side is nearer, so the leap goes at right angles to the way to the
		// car: (0, 0, 1) gives (-1, 0, 0).
		return glm::vec3(-way.z, 0, way.x) * (way.x > 0 ? -1.f : 1.f) * (way.z < 0 ? -1.f : 1.f);
	}
	const glm::vec3 side = std::copysign(1.f, aside) * right;
	const auto hasRoom = [&](const glm::vec3& way) {
		return !engine::NavMesh::Current().Raycast(Position(), Position() + way);
	};
	const float missing = clear - std::abs(aside);
	// Standing 0.5 m aside, one needs 0.8 m more on this side or 1.8 m across to the other. The
	// person crosses only if this side is blocked and the other is free.
	const bool stays = missing <= 0 || hasRoom(side * missing) || !hasRoom(-side * (clear + std::abs(aside)));
	return stays ? side : -side;
}

TaskStatus AvoidCar::Tick() {
	timer_ += Clock::Delta();
	// At 0.06 s of 0.2 the curve is at its peak of 1.2, so a speed of 10 becomes 12 m/s.
	const float pace = currentSpeed_ * jumpCurve.At(timer_ / _avoidingTime);
	Gait().Push(direction_ * pace * Clock::Delta());
	return timer_ >= _avoidingTime ? TaskStatus::Success : TaskStatus::Running;
}

void AvoidCar::End() {
	Gait().Agent->SetEnabled(true);
}

}  // namespace game::tree
