/*
 * Keeps a pool for each effect and places what it hands out.
 */
#include "game/sound/VFXManager.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(VFXManager);

engine::Object& VFXManager::GetEffect(const engine::Template& effect) {
	// The template's address is the key; a pool is built only for one not met before.
	return poolSystem.try_emplace(&effect, effect, maxSize, ObjectPool::Return::Always).first->second.Get();
}

void VFXManager::Show(const engine::Asset<engine::Template>& effect, const glm::vec3& place,
					  const glm::quat& rotation) {
	if (effect && Instance) Instance->GetEffect(*effect).SetPose(place, rotation);
}

}  // namespace game
