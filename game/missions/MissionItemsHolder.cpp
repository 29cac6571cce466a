#include "game/missions/MissionItemsHolder.h"

#include "engine/scene/ClassInfo.h"
#include "game/world/VFXManager.h"

namespace game {

REGISTER_COMPONENT(MissionItemsHolder);

const engine::Template* MissionItemsHolder::GetNpcEvent(EventType type) const {
	const int index = static_cast<int>(type) - 1;
	return index < 0 ? nullptr : eventTypes_->slotEvents.at(static_cast<std::size_t>(index)).Get();
}

void MissionItemsHolder::SpawnSmokeAtLocation(const glm::vec3& position) {
	if (!Instance || !Instance->smoke_ || !VFXManager::Instance) return;
	VFXManager::Instance->GetEffect(*Instance->smoke_).SetPose(position, {1, 0, 0, 0});
}

}  // namespace game
