/*
 * Hangs a piece of clothing under an avatar, puts it on the avatar's layer and sees that it has a
 * CustomizationPaint. Both ways of dressing also note the avatar as characterRoot, which is whom
 * ChangeTest dresses.
 */
#include "game/npc/look/Wardrobe.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/npc/look/CustomizationPaint.h"

namespace game {

REGISTER_COMPONENT(Wardrobe);

engine::Object& Wardrobe::ChangeClothesV2(const engine::Template& clothing, engine::Object& avatar) {
	characterRoot = &avatar;
	engine::Object& worn = clothing.Spawn(&avatar);
	worn.SetLayer(avatar.Layer(), true);
	// A template may bring its own paint, which is then kept; the bare model below starts from a
	// new object and needs one added.
	worn.GetOrAdd<CustomizationPaint>();
	return worn;
}

engine::Object& Wardrobe::ChangeClothesV2(const engine::Asset<engine::Model>& clothing, engine::Object& avatar) {
	characterRoot = &avatar;
	engine::Object& worn = engine::World::Current().Create(clothing.Address(), &avatar);
	worn.SetLayer(avatar.Layer());
	worn.Add<engine::MeshRenderer>().SetModel(clothing);
	worn.Add<CustomizationPaint>();
	return worn;
}

void Wardrobe::RemoveClothes(engine::Object* worn) {
	if (worn) worn->Destroy();
}

void Wardrobe::ChangeTest() {
	// The last test piece goes first, even if there is nothing to put on after it.
	RemoveClothes();
	if (testClothes && characterRoot) currentTestCloth = &ChangeClothesV2(testClothes, *characterRoot);
}

void Wardrobe::RemoveClothes() {
	RemoveClothes(currentTestCloth);
}

}  // namespace game
