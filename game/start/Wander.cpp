/*
 * Sends an agent to a random place on the navigation mesh around its home and reports when it has
 * arrived. Begin picks the place, Tick watches the way and End stops both the agent and its
 * animation.
 */
#include "game/start/Wander.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavMesh.h"

namespace game {

using namespace engine;

REGISTER_TREE_TASK(Wander);

void Wander::Created() {
	agent_ = Get<NavAgent>();
	animator_ = Owner().GetInChildren<Animator>(true);
}

void Wander::Begin() {
	// Home is taken once, so repeated walks don't drift away from the first place.
	if (!knowsHome_) home_ = Owner().Position();
	knowsHome_ = true;
	const glm::vec2 way = Random::InDisc() * within.Get();
	const auto place = NavMesh::Current().Nearest(home_ + glm::vec3(way.x, 0, way.y), 3);
	// Without a place near the chosen point, or when the agent refuses it, Tick reports failure.
	goes_ = place && agent_->SetDestination(place->position);
	if (goes_ && animator_) animator_->SetBool("Move", true);
}

TaskStatus Wander::Tick() {
	if (!goes_) return TaskStatus::Failure;
	return agent_->HasArrived() ? TaskStatus::Success : TaskStatus::Running;
}

void Wander::End() {
	if (agent_) agent_->ResetPath();
	if (animator_) animator_->SetBool("Move", false);
}

}  // namespace game
