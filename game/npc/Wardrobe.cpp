/*
 * Dresses an avatar by spawning clothing beneath it on the avatar's layer, and undresses it by
 * destroying that object.
 */
#include "game/npc/Wardrobe.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(Wardrobe);

engine::Object& Wardrobe::ChangeClothesV2(const engine::Template& clothing, engine::Object& avatar) {
	engine::Object& worn = clothing.Spawn(&avatar);
	worn.SetLayer(avatar.Layer(), true);
	return worn;
}

void Wardrobe::RemoveClothes(engine::Object* worn) {
	if (worn) worn->Destroy();
}

}  // namespace game
