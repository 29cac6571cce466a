/*
 * Queues a box around its object for survey at the start or on request, if active, and takes its
 * tiles away when it is disabled.
 */
#include "engine/navigation/NavRegion.h"

#include "engine/navigation/NavMesh.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(NavRegion);

void NavRegion::Started() {
	Survey();
}

void NavRegion::Survey() {
	const glm::vec3 centre = Owner().Position();
	if (IsActive()) NavMesh::Current().Survey(centre - size_ * 0.5f, centre + size_ * 0.5f);
}

void NavRegion::Disabled() {
	const glm::vec3 centre = Owner().Position();
	NavMesh::Current().Forget(centre - size_ * 0.5f, centre + size_ * 0.5f);
}

}  // namespace engine
