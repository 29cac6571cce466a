#include "game/npc/mood/NPCReactionVFX.h"

#include "engine/scene/ClassInfo.h"
#include "game/sound/VFXManager.h"

namespace game {

REGISTER_COMPONENT(NPCReactionVFX);

void NPCReactionVFX::ShowVFX(Emotion emotion) {
	if (emotion != Emotion::Angry || !angryVFX || !VFXManager::Instance) return;
	// The effect would otherwise stay over the head for good once a second one has taken its place.
	DisableVFX();
	currentVfx = &VFXManager::Instance->GetEffect(*angryVFX);
	currentVfx->SetParent(head ? head.Get() : &Owner(), false);
	currentVfx->SetLocalPosition(glm::vec3(0));
	currentVfx->SetLocalRotation({1, 0, 0, 0});
}

void NPCReactionVFX::DisableVFX() {
	if (!currentVfx) return;
	engine::Object& effect = *currentVfx;
	currentVfx = nullptr;
	effect.SetActive(false);
	effect.SetParent(nullptr);
}

}  // namespace game
