/*
 * Passes an agent's wishes and questions on to the crowd of the current NavMesh, which does the
 * walking and holds the paths. An agent joins the crowd when enabled and leaves it when disabled.
 */
#include "engine/navigation/NavAgent.h"

#include "engine/navigation/NavCrowd.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(NavAgent);

void NavAgent::Created() {
	// The mask starts out with all areas, so it is cleared before the named ones are added.
	if (!areas_.empty()) mask_ = 0;
	for (const std::string& area : areas_) mask_ |= NavMesh::AreaMask(area);
}

void NavAgent::Enabled() {
	NavMesh::Current().crowd_->Add(*this);
	for (Collider* collider : Owner().GetAllInChildren<Collider>(true)) collider->MarkMoving();
}
void NavAgent::Disabled() {
	NavMesh::Current().crowd_->Remove(*this);
}

bool NavAgent::SetDestination(const glm::vec3& destination) {
	// Send would give even an inactive agent a place in the crowd.
	return IsActive() && NavMesh::Current().crowd_->Send(*this, destination);
}
void NavAgent::ResetPath() {
	NavMesh::Current().crowd_->Halt(*this);
}
bool NavAgent::Warp(const glm::vec3& position) {
	// Comes first, as TakePlace reads the object's position. The object stays there even when this
	// returns false.
	Owner().SetPosition(position);
	if (!IsActive()) return false;
	ResetPath();
	return NavMesh::Current().crowd_->TakePlace(*this);
}

bool NavAgent::PathPending() const {
	return NavMesh::Current().crowd_->IsSearching(*this);
}
bool NavAgent::HasPath() const {
	// Works the corners out anew on each call.
	return !Corners().empty();
}
float NavAgent::RemainingDistance() const {
	return NavMesh::Current().crowd_->Remaining(*this);
}
std::vector<glm::vec3> NavAgent::Corners() const {
	return NavMesh::Current().crowd_->Corners(*this);
}

glm::vec3 NavAgent::Velocity() const {
	return NavMesh::Current().crowd_->Velocity(*this);
}
void NavAgent::SetVelocity(const glm::vec3& velocity) {
	NavMesh::Current().crowd_->SetVelocity(*this, velocity);
}

}  // namespace engine
