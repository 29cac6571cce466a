/*
 * Keeps an obstacle in the crowd of the current NavMesh from when it is enabled until it is
 * disabled.
 */
#include "engine/navigation/NavObstacle.h"

#include "engine/navigation/NavCrowd.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(NavObstacle);

void NavObstacle::Enabled() {
	NavMesh::Current().crowd_->Add(*this);
}
void NavObstacle::Disabled() {
	NavMesh::Current().crowd_->Remove(*this);
}

}  // namespace engine
