/*
 * Keeps what a person wears, one object a slot, and which parts of the skin are seen. A setter for
 * a piece swaps the object through the wardrobe and tints it with the given colour or, for most
 * pieces, with a stored one, so SetOutfit and HairColor come first. The Set_ methods for the skin
 * write switches to the body's renderer, where hiding one part can hide others too. Top and bottom
 * also settle together whether a dress replaces the legs' clothes.
 */
#include "game/npc/look/NPC_Customization.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/look/Wardrobe.h"

namespace game {
namespace {

REGISTER_COMPONENT(NPC_Customization);

constexpr const char* Colour = "_BaseColor";

void Tint(engine::Object& worn, const engine::Colour& colour) {
	if (auto* renderer = worn.GetInChildren<engine::MeshRenderer>(true)) renderer->values.Set(Colour, colour);
}

}  // namespace

engine::Object& NPC_Customization::Change(engine::Ref<engine::Object>& worn, const engine::Template& piece,
										  Wardrobe& wardrobe) {
	// The old piece goes before `worn` is pointed at the new one; afterwards the slot would no
	// longer lead to it.
	wardrobe.RemoveClothes(worn);
	worn = &wardrobe.ChangeClothesV2(piece, Owner());
	return *worn;
}

void NPC_Customization::SetOutfit(const NpcOutfitColorData& colours) {
	// Kept for pieces put on later; those already worn aren't tinted again. Only the skin changes
	// at once.
	npcOutfitColorData = colours;
	if (bodyRenderer) bodyRenderer->values.Set(Colour, colours.skinColor);
}

void NPC_Customization::SetTop(const engine::Template& piece, Wardrobe& wardrobe, const engine::Colour* colour) {
	Tint(Change(c_Top, piece, wardrobe), colour ? *colour : npcOutfitColorData.topColor);
	// Called for top and bottom alike, so the result is the same whichever is put on first.
	HideUnderDress();
}
void NPC_Customization::SetBottom(const engine::Template& piece, Wardrobe& wardrobe, const engine::Colour* colour) {
	Tint(Change(c_Bottom, piece, wardrobe), colour ? *colour : npcOutfitColorData.pantsColor);
	HideUnderDress();
}
void NPC_Customization::SetShoes(const engine::Template& piece, Wardrobe& wardrobe, const engine::Colour* colour) {
	Tint(Change(c_Shoes, piece, wardrobe), colour ? *colour : npcOutfitColorData.shoesColor);
}
void NPC_Customization::SetHat(const engine::Template& piece, Wardrobe& wardrobe, const engine::Colour* colour) {
	Tint(Change(c_Hat, piece, wardrobe), colour ? *colour : HairColor);
}
void NPC_Customization::SetHair(const engine::Template& piece, Wardrobe& wardrobe, const engine::Colour* colour) {
	engine::Object& worn = Change(c_Hair, piece, wardrobe);
	if (colour) Tint(worn, *colour);
}

// Whatever was drawn for the legs, a dress goes without it.
void NPC_Customization::HideUnderDress() {
	// Nothing to settle until both slots are filled.
	if (!c_Top || !c_Bottom) return;
	const bool isDress = c_Top->HasTag("Dress");
	c_Bottom->SetActive(!isDress);
	if (!isDress) return;
	// The mask of the hidden bottom may have hidden the legs. Both calls are needed, because
	// showing B2 doesn't show B1 with it.
	Set_B1(1);
	Set_B2(1);
}

void NPC_Customization::RemoveAll() {
	for (auto* worn : {&c_Suit, &c_Top, &c_Bottom, &c_Shoes, &c_Hat, &c_Hair}) {
		if (*worn) (*worn)->Destroy();
	}
}

// --- the skin

void NPC_Customization::Show(std::initializer_list<const char*> parts, uint8_t show) {
	// The first name is the part itself, so the list must not be empty. Showing sets that one
	// alone, hiding sets all: Set_T3(0) clears _T3, _T1 and _T2, while Set_T3(1) sets just _T3.
	if (!bodyRenderer) return;
	bodyRenderer->values.Set(*parts.begin(), show ? 1.f : 0.f);
	if (show) return;
	// What lies farther out is hidden with it.
	for (const char* part : parts) bodyRenderer->values.Set(part, 0.f);
}

void NPC_Customization::Set_T1(uint8_t show) {
	Show({"_T1"}, show);
}
void NPC_Customization::Set_T2(uint8_t show) {
	Show({"_T2", "_T1"}, show);
}
void NPC_Customization::Set_T3(uint8_t show) {
	Show({"_T3", "_T1", "_T2"}, show);
}
void NPC_Customization::Set_T4(uint8_t show) {
	Show({"_T4"}, show);
}
void NPC_Customization::Set_B1(uint8_t show) {
	Show({"_B1"}, show);
}
void NPC_Customization::Set_B2(uint8_t show) {
	Show({"_B2", "_B1"}, show);
}
void NPC_Customization::Set_B3(uint8_t show) {
	Show({"_B3"}, show);
}
void NPC_Customization::Set_H(uint8_t show) {
	Show({"_H"}, show);
}

}  // namespace game
