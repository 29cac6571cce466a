/*
 * Decides when a walk counts as finished, allowing for wide turns.
 */
#include "game/npc/tasks/NpcTask.h"

#include "engine/navigation/NavAgent.h"

namespace game::tree {

float NpcTask::Reach() const {
	const engine::NavAgent& agent = *Gait().Agent;
	// The turning radius: 2 m/s at 115 degrees a second make about 1 m, hence a reach of 1.3.
	const float curve = agent.speed / glm::radians(std::max(agent.angularSpeed, 1.f));
	return std::max(agent.stoppingDistance, curve * 1.3f);
}

bool NpcTask::HasArrived() const {
	return !Gait().Agent->PathPending() && Gait().Agent->RemainingDistance() <= Reach();
}

}  // namespace game::tree
