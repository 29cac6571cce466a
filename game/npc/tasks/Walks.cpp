/*
 * Moves people along paths, back home, and round on the spot. Patrolling circles a path endlessly
 * and works its way past whoever blocks it, while MissionPatrolling runs a path once and reports
 * the arrival. The homeward tasks bring a person to the start point and then into the exact
 * position and rotation kept there. Most tasks steer through the gait and its agent and stop the
 * movement in End; what they change on the agent, its radius or its turning, they put back there
 * too.
 */
#include "game/npc/tasks/Walks.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/navigation/NavAgent.h"
#include "game/core/kinds/Effect.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/NpcScares.h"
#include "game/npc/crowd/Path.h"
#include "game/npc/crowd/TrafficManager.h"

namespace game::tree {

REGISTER_TREE_TASK(MissionPatrolling);
REGISTER_TREE_TASK(Patrolling);
REGISTER_TREE_TASK(ReturnHomeAfterCarHitting);
REGISTER_TREE_TASK(ReturnToActivity);
REGISTER_TREE_TASK(ReturnToOriginalOrienation);
REGISTER_TREE_TASK(RotateTowardsEffect);
REGISTER_TREE_TASK(RotateTowardsPlayer);

using engine::Clock;
using engine::TaskStatus;

// --- along a path

int Patrolling::GetIndex(int currenIndex, int count, bool isChangeDir) {
	// Going back adds count - 1 instead of taking 1 away, so the index never turns negative: of 5
	// points, 0 leads back to 4, and 4 leads on to 0. The count must not be 0.
	return (currenIndex + (isChangeDir ? count - 1 : 1)) % count;
}

void Patrolling::Begin() {
	Npc().Activity->StopRoleAnimation();
	const Path* path = Npc().Life().Path;
	if (!path) return;
	int nearest = 0;
	const auto away = [&](int point) { return glm::distance(Position(), path->GetWorldPosition(point)); };
	for (int i = 1; i < path->Count(); ++i) {
		if (away(i) < away(nearest)) nearest = i;
	}
	// On in the way that the person looks.
	const auto ahead = [&](bool back) {
		// Looks at both neighbours of the nearest point; the one more in line with the person's
		// forward direction wins, and a tie goes forward.
		const glm::vec3 way = path->GetWorldPosition(GetIndex(nearest, path->Count(), back)) - Position();
		return glm::dot(Owner().Forward(), engine::Normalised(way));
	};
	changeDirMove_ = ahead(true) > ahead(false);
	// Makes for the neighbour, not for the nearest point itself, which may lie behind.
	currentIndexOfWaypoint_ = GetIndex(nearest, path->Count(), changeDirMove_);
	stoodAt_ = Position();
	waited_ = 0;
	tries_ = 0;
	// Remembered before anything makes the agent thin, so that MakeThin can put it back.
	radius_ = Gait().Agent->radius;
	restsUntil_ = 0;
	GoOn();
}

void Patrolling::GoOn() {
	Gait().Agent->ResetPath();
	Gait().SetDestination(Npc().Life().Path->GetWorldPosition(currentIndexOfWaypoint_));
	Gait().SetToWalk();
}

TaskStatus Patrolling::Tick() {
	const Path* path = Npc().Life().Path;
	if (!path || Npc().Activity->CurrentBehavior() != NPCBehavior::Patrolling) return TaskStatus::Failure;
	// Zero means no rest. During one, IsBlocked isn't asked, so standing still on purpose doesn't
	// count as being stuck.
	if (restsUntil_ > 0) {
		if (Clock::Now() < restsUntil_) return TaskStatus::Running;
		restsUntil_ = 0;
		GoOn();
	}
	constexpr float near = 1;  // metres; somebody may stand where the path bends
	// Asked before the arrival, and on every tick without a rest, as it also keeps the time and
	// widens the agent again.
	if (IsBlocked()) {
		GetThrough();
	} else if (!Gait().Agent->PathPending() && Gait().Agent->RemainingDistance() < std::max(near, Reach())) {
		currentIndexOfWaypoint_ = GetIndex(currentIndexOfWaypoint_, path->Count(), changeDirMove_);
		GoOn();
	}
	return TaskStatus::Running;
}

// First sideways between those who stand there, then back, and at last one waits until somebody makes way.
void Patrolling::GetThrough() {
	// Each step follows 1.2 s without headway: thin after 1.2 s, back after 2.4, a rest after 3.6.
	// Half a metre of progress starts the count again.
	switch (++tries_) {
		case 1: MakeThin(true); break;
		case 2:
			changeDirMove_ = !changeDirMove_;
			// Turns round on the spot: on the way from point 2 to point 3, the next goal is 2.
			currentIndexOfWaypoint_ = GetIndex(currentIndexOfWaypoint_, Npc().Life().Path->Count(), changeDirMove_);
			GoOn();
			break;
		default:
			Gait().StopMovement();
			restsUntil_ = Clock::Now() + engine::Random::Range(2.f, 4.f);
			tries_ = 0;
	}
}

void Patrolling::MakeThin(bool thin) {
	constexpr float sideways = 0.05f;  // metres
	Gait().Agent->radius = thin ? sideways : radius_;
	squeezedAt_ = Position();
}

// Somebody stands in a narrow place and doesn't go away. Only the way made tells: who presses on has a speed, too.
bool Patrolling::IsBlocked() {
	constexpr float step = 0.5f;      // metres
	constexpr float patience = 1.2f;  // seconds
	constexpr float past = 1.5f;      // metres
	// The full width returns only 1.5 m from where the squeezing began; sooner, the person might
	// stick in the same gap. Comparing for inequality works because radius_ is an exact copy of
	// the agent's value.
	if (Gait().Agent->radius != radius_ && glm::distance(Position(), squeezedAt_) > past) MakeThin(false);
	// stoodAt_ stays put until half a metre is made, so slow but steady steps add up to progress.
	const bool advances = glm::distance(Position(), stoodAt_) > step;
	if (advances) {
		stoodAt_ = Position();
		tries_ = 0;
	}
	waited_ = advances ? 0 : waited_ + Clock::Delta();
	if (waited_ < patience) return false;
	waited_ = 0;
	return true;
}

void Patrolling::End() {
	// A radius of 0 means that Begin has never found a path, and there is no width to restore.
	if (radius_ > 0) MakeThin(false);
	Gait().StopMovement();
}

void MissionPatrolling::Begin() {
	Npc().Activity->StopRoleAnimation();
	currentIndexOfWaypoint_ = 1;
	Gait().SetDestination(Npc().Life().Path ? Npc().Life().Path->GetWorldPosition(1) : Npc().Life().TargetPosition);
	Gait().SetToRun();
}

TaskStatus MissionPatrolling::Tick() {
	if (HasArrived()) {
		// Without a path the first arrival is the last. With 4 points the person runs to 1, 2 and
		// 3, and the count reaching 4 ends the task.
		if (!Npc().Life().Path || ++currentIndexOfWaypoint_ >= Npc().Life().Path->Count()) {
			Npc().onNpcReachedDestination(&Npc());
			return TaskStatus::Success;
		}
		Gait().SetDestination(Npc().Life().Path->GetWorldPosition(currentIndexOfWaypoint_));
	}
	return Npc().Activity->CurrentBehavior() == NPCBehavior::FollowPath ? TaskStatus::Running : TaskStatus::Failure;
}

void MissionPatrolling::End() {
	Gait().StopMovement();
}

// --- home

void ReturnHomeAfterCarHitting::Begin() {
	waits_ = false;
	Gait().SetDestination(Npc().Life().StartPoint);
	Gait().SetToWalk();
}

TaskStatus ReturnHomeAfterCarHitting::Tick() {
	constexpr float broad = 0.4f, beside = 1;  // metres
	const auto* there = TrafficManager::CarAt(Npc().Life().StartPoint, broad);
	// A car on the start point matters only when the person has come up beside that same car. Once
	// waiting, any car there prolongs the wait.
	if (there && (waits_ || TrafficManager::CarAt(Position(), beside) == there)) {
		// The exchange makes the stop happen once, on the first tick of waiting.
		if (!std::exchange(waits_, true)) Gait().StopMovement();
		return TaskStatus::Running;
	}
	// The place is free again: Begin clears the flag and sets the destination that the stop has
	// ended.
	if (waits_) Begin();
	if (!HasArrived()) return TaskStatus::Running;
	Npc().EvaluateState();
	return TaskStatus::Success;
}

void ReturnHomeAfterCarHitting::End() {
	Gait().StopMovement();
}

void ReturnToOriginalOrienation::Begin() {
	// The agent would otherwise turn the person against the rotation set in Tick.
	Gait().Agent->updateRotation = false;
	Gait().StopTurning();
	until_ = Clock::Now() + 2;
}

TaskStatus ReturnToOriginalOrienation::Tick() {
	const glm::quat& home = Npc().Life().StartRotation;
	Owner().SetRotation(engine::RotateTowards(Owner().Rotation(), home, Gait().RotSpeed() * Clock::Delta()));
	// The way ends near the place, or before the bench.
	constexpr float pace = 1.5f;  // m/s
	Owner().SetPosition(engine::MoveTowards(Position(), Npc().Life().StartPoint, pace * Clock::Delta()));
	// The time limit excuses the position only: after 2 s, enough for 3 m, a person held off the
	// spot may finish, but the rotation must still be right.
	const bool isThere = glm::distance(Position(), Npc().Life().StartPoint) < 0.05f || Clock::Now() > until_;
	return isThere && engine::Angle(Owner().Rotation(), home) < 0.1f ? TaskStatus::Success : TaskStatus::Running;
}

void ReturnToOriginalOrienation::End() {
	Npc().ReturnToPlace();
	Gait().Agent->updateRotation = true;
}

void ReturnToActivity::Begin() {
	if (!Npc().Company->IsAlone()) Npc().Company->BackToActivity();
}

// --- on the spot

void RotateTowards::Begin() {
	Gait().SetToWalk();
	Npc().LeavePlace();
	const glm::vec3 way = Target() - Position();
	// Taken once, so a target that moves later isn't followed. Without the height the person
	// doesn't tilt.
	dir_ = engine::Normalised({way.x, 0, way.z});
}

TaskStatus RotateTowards::Tick() {
	// With no direction to face there is nothing to turn to, as when no effect holds the person
	// and Target gives the person's own position.
	if (dir_ == glm::vec3(0)) return TaskStatus::Success;
	// Capped at 1, so a long frame ends at the goal and doesn't turn past it.
	const float part = std::min(Clock::Delta() * Gait().LookatTaregetRotSpeed(), 1.f);
	Owner().SetRotation(glm::slerp(Owner().Rotation(), engine::LookRotation(dir_), part));
	// A dot product of 0.95 leaves about 18 degrees; slerp slows down near the goal and would take
	// long over the rest.
	return glm::dot(Owner().Forward(), dir_) > 0.95f ? TaskStatus::Success : TaskStatus::Running;
}

void RotateTowards::End() {
	Gait().StopMovement();
}

glm::vec3 RotateTowardsEffect::Target() const {
	const Effect* effect = Npc().Scares->HeldBy();
	return effect ? effect->GetPosition() : Position();
}

}  // namespace game::tree
