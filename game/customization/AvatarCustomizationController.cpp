/*
 * Dresses a figure slot by slot and keeps the body in step with what it wears. Pieces go on and
 * come off through PutOn and TakeOff, which update worn_ and then work out the visible skin and
 * the height of the sole anew. Hats, glasses and suits also influence each other: their methods
 * set a flag first and then let ShowHair or CheckGlasses decide from the flags and properties what
 * is seen.
 */
#include "game/customization/AvatarCustomizationController.h"

#include "engine/animation/Animator.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Layers.h"
#include "game/core/ConstStrings.h"
#include "game/npc/look/CustomizationMask.h"
#include "game/npc/look/Wardrobe.h"

namespace game {

REGISTER_COMPONENT(AvatarCustomizationController);

void AvatarCustomizationController::Created() {
	if (!_wardrobe) _wardrobe = &Owner().GetOrAdd<Wardrobe>();
}

engine::Object* AvatarCustomizationController::Worn(Slot slot) const {
	const auto found = worn_.find(slot);
	return found == worn_.end() ? nullptr : found->second.object;
}

engine::Object* AvatarCustomizationController::PutOn(Slot slot, const Clothes& clothes) {
	if (!_wardrobe) Created();  // somebody may be dressed before they are seen
	TakeOff(slot);
	// The first piece, whatever its slot, replaces the whole starting outfit.
	if (untilDressed_) untilDressed_->Destroy();
	engine::Object* piece = &_wardrobe->ChangeClothesV2(clothes, Owner());
	piece->SetLayer(std::max(engine::Layers::Number(ConstStrings::LayerStrings::PLAYER), 0));
	const auto mask = customzaitionMask.find(slot);
	// The mask is noted with the piece, so a later SetMask leaves what is already worn as it is.
	worn_[slot] = {piece, mask == customzaitionMask.end() ? nullptr : mask->second};
	ApplyMasks();
	Stand();
	return piece;
}

void AvatarCustomizationController::TakeOff(Slot slot) {
	const auto found = worn_.find(slot);
	if (found == worn_.end()) return;
	// A worn piece can only have come from PutOn, so _wardrobe has been set by now.
	_wardrobe->RemoveClothes(found->second.object);
	worn_.erase(found);
	ApplyMasks();
	Stand();
}

// On wheels or thick soles whoever wears them is taller.
void AvatarCustomizationController::Stand() {
	auto* animator = Get<engine::Animator>();
	const engine::Object* shoes = Worn(Slot::Shoes);
	// The sole is as thick as the mesh reaches below its own origin: a lowest point of -0.08 gives
	// 0.08, one above zero gives 0.
	if (animator)
		animator->SetSole(shoes ? std::max(0.f, -shoes->Get<engine::MeshRenderer>()->Shape()->Box().low.y) : 0);
}

// A part of the skin is seen unless something that is worn covers it.
void AvatarCustomizationController::ApplyMasks() {
	if (!_skinnedRenderer) return;
	engine::NamedValues skin;
	for (const std::string_view region : engine::Mesh::Regions) skin.Set(region, 1.f);
	for (const auto& [slot, piece] : worn_) {
		if (!piece.mask) continue;
		engine::NamedValues left;
		piece.mask->ApplyMask(left);
		// The lowest value wins whatever the order: if one piece leaves 0 of a region and another
		// 1, it stays at 0.
		for (const auto& [region, value] : left.All()) skin.Set(region, std::min(skin.Float(region), value.x));
	}
	_skinnedRenderer->OwnMaterial().values.Set(skin);
}

void AvatarCustomizationController::ChangeSkinColor(const std::shared_ptr<engine::Material>& skin) {
	// The figure gets a copy, so that its mask values don't end up in the material others share.
	// The new material knows nothing of the clothes yet, hence the masks again.
	_skinnedRenderer->SetSharedMaterials({skin->Copy()});
	ApplyMasks();
}

// Hair and hats

void AvatarCustomizationController::ChangeHair(const Clothes& hair) {
	_currentHair = hair;
	ShowHair();
}

void AvatarCustomizationController::RemoveHair() {
	_currentHair = {};
	TakeOff(Slot::Hair);
}

void AvatarCustomizationController::ShowHair() {
	TakeOff(Slot::Hair);
	Clothes hair = _currentHair;
	if (_isWearingHat) {
		// A hat either removes the hair altogether or swaps it for the long or short piece made
		// for hats; _currentHair stays untouched for when the hat comes off.
		const bool hidden = _hatProperties && _hatProperties->removeHair;
		hair = hidden ? Clothes() : _isLongHair ? longHairWHat : shortHairWHat;
	}
	if (!hair) return;
	PutOn(Slot::Hair, hair);
	// The piece is new and has to be given the remembered colour.
	ChangeHairColor(currentHairColor);
}

void AvatarCustomizationController::ChangeHairColor(const engine::Colour& colour) {
	currentHairColor = colour;
	if (const auto* hair = Worn(Slot::Hair)) hair->Get<engine::MeshRenderer>()->values.Set("_BaseColor", colour);
}

void AvatarCustomizationController::ChangeHat(const Clothes& hat) {
	_isWearingHat = true;
	const engine::Object* worn = PutOn(Slot::Hat, hat);
	if (!hatsShade_) worn->Get<engine::MeshRenderer>()->SetShadows(engine::Shadows::None);
	ShowHair();
	CheckGlasses();
}

void AvatarCustomizationController::RemoveHat() {
	// The flag must fall before ShowHair and CheckGlasses, which would otherwise still reckon with
	// the hat.
	_isWearingHat = false;
	TakeOff(Slot::Hat);
	ShowHair();
	CheckGlasses();
}

// Glasses and suits

void AvatarCustomizationController::ChangeEyeWear(const Clothes& glasses) {
	PutOn(Slot::EyeWear, glasses);
	CheckGlasses();
}

void AvatarCustomizationController::CheckGlasses() {
	engine::Object* glasses = Worn(Slot::EyeWear);
	if (!glasses) return;
	const bool underHat = _isWearingHat && _hatProperties && _hatProperties->removeGlasses;
	const bool underSuit = _isWearingSuit && suitCustomizatinProp && suitCustomizatinProp->hideFace;
	// Hidden glasses remain in worn_, so they can come back without being loaded again.
	glasses->SetActive(!underHat && !underSuit);
}

void AvatarCustomizationController::ChangeSuit(const Clothes& suit) {
	_isWearingSuit = true;
	PutOn(Slot::Suit, suit);
	CheckGlasses();
}

void AvatarCustomizationController::RemoveSuit() {
	_isWearingSuit = false;
	TakeOff(Slot::Suit);
	CheckGlasses();
}

}  // namespace game
