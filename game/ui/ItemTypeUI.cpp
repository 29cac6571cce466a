/*
 * Fills a badge from a tier and an optional clothing slot. Two lookups turn these into a colour
 * and sprite names, and Show hides a picture that has no sprite. The overload for shop items
 * reduces the item to the same two values and calls the other.
 */
#include "game/ui/ItemTypeUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/core/kinds/ShopItems.h"

namespace game {

REGISTER_COMPONENT(ItemTypeUI);

using rules::Customization;
using rules::Tier;

namespace {

struct TierLook {
	const char* colour;
	const char* sprite;  // none for what is common
};
TierLook LookOf(Tier tier) {
	switch (tier) {
		case Tier::Legendary: return {"tangerine", "crown"};
		case Tier::Rare: return {"grape", "star"};
		default: return {"teal", nullptr};
	}
}

const char* SpriteOf(std::optional<Customization> slot) {
	// No slot at all means an emote, whereas a slot without a case below gives null and hides the
	// picture.
	if (!slot) return "emote";
	switch (*slot) {
		case Customization::Hat:
		case Customization::EyeWear: return "hat";
		case Customization::Top:
		case Customization::Bottom: return "shirt";
		case Customization::Shoes: return "shoe";
		case Customization::Hair:
		case Customization::Skin:
		case Customization::HairColor: return "hair";
		case Customization::Suit: return "suit";
		default: return nullptr;
	}
}

void Show(engine::Picture& picture, const char* sprite) {
	// The pointer serves as the flag: null hides the object and leaves its old sprite in place.
	picture.Owner().SetActive(sprite);
	if (sprite) picture.SetSprite(std::string_view(sprite));
}

}  // namespace

void ItemTypeUI::SetData(const ShopItemBase& item) {
	// The cast gives null for an item that is no ShopItem, which is then shown as an emote.
	const auto* clothes = dynamic_cast<const ShopItem*>(&item);
	SetData(item.customizationCategory, clothes ? std::optional(clothes->cusType) : std::nullopt);
}

void ItemTypeUI::SetData(Tier tier, std::optional<Customization> customization) {
	const TierLook look = LookOf(tier);
	// Tier::Rare asks for the key "TierRare", so renaming an enumerator also changes the key.
	rarityText->SetKey("Tier" + std::string(engine::EnumName(tier)));
	rarityBackground->SetColour(engine::Colour::From(look.colour));
	Show(*rarityImage, look.sprite);
	Show(*typeImage, SpriteOf(customization));
}

}  // namespace game
