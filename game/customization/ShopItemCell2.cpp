/*
 * Fills and repaints one cell of a shop grid. SetData comes first: it stores the item's id, hooks
 * up the tap and paints picture, shards, rarity and lock. The setters then change single parts as
 * the item is tried on, equipped or taken off. ShopGridItemSimple leaves out the text and price
 * colours, so the shared code can run on swatches too.
 */
#include "game/customization/ShopItemCell2.h"

#include <charconv>

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Slider.h"
#include "game/core/AddressablesUtility.h"
#include "game/core/kinds/ShopItems.h"

namespace game {

REGISTER_COMPONENT(ShopItemCell2);
REGISTER_COMPONENT(ShopGridItemSimple);

using rules::CustomizationLockedCriteria;
using rules::Tier;

void ShopItemCell2::SetData(const ShopItemBase& item, const Look& look, std::function<void()> tapped) {
	_id = look.index;
	_dataSet = true;
	itemId = item.id;
	_previewButton->OnClick.Add(this, std::move(tapped));
	SetNew(look.isNew);
	Animate();
	// A swatch ends here: it takes the colour and leaves picture, shards, rarity and lock
	// untouched.
	if (look.colour) return _image->SetColour(*look.colour);

	ShowPicture(item.spriteId);
	// Set before SetShards, which reads it to decide whether the price background shows.
	isForSale_ = look.isForSale;
	if (look.hidesShards)
		SetShards(0, 0);
	else
		SetShards(item.shards, item.shardsRequired);
	const bool isRare = item.customizationCategory != Tier::Common;
	rarityImage->Owner().SetActive(isRare);
	if (isRare) rarityImage->SetSprite(*(item.customizationCategory == Tier::Legendary ? legendarySprite : rareSprite));
	if (look.owned)
		SetOwnedColor();
	else
		SetNormalColor();
	lockedImaged->SetActive(!look.owned && look.locked != CustomizationLockedCriteria::None);
}

void ShopItemCell2::ShowPicture(const std::string& address) {
	spriteHandle = AddressablesUtility::LoadAssetAsync<engine::Sprite>(address, this, [this](const auto* sprite) {
		if (sprite) _image->SetSprite(*sprite);
	});
}

void ShopItemCell2::SetShards(int collected, int required) {
	if (!slider) return;  // a colour
	const bool isMissingSome = collected < required;
	slider->Owner().SetActive(isMissingSome);
	// With 3 of 10 shards the slider shows, and the price background only if the item is for sale.
	// With 10 of 10, or 0 of 0, nothing is missing: the slider goes and the background stays.
	priceBG->Owner().SetActive(!isMissingSome || isForSale_);
	if (!isMissingSome) return;
	ShardsText->SetText(fmt::format("{}/{}", collected, required));
	slider->SetBounds(0, static_cast<float>(required));
	slider->SetValue(static_cast<float>(collected));
}

void ShopItemCell2::SetButtonText(const Text& text) {
	if (text.key.empty()) {
		buttonText->Clear();
		return buttonText->Get<engine::Label>()->SetText(text.value);
	}
	buttonText->SetKey(text.key);
	// Stays 0 if the value doesn't begin with a number; "12" gives 12.
	int level = 0;
	std::from_chars(text.value.data(), text.value.data() + text.value.size(), level);
	if (!text.value.empty() && buttonText->HasVariable("LV")) buttonText->SetVariable("LV", level);
	buttonText->Refresh();
}

void ShopItemCell2::ItemUnequipped(const std::string& key) {
	MarkEquipped(false);
	SetButtonText({key, ""});
	SetOwnedColor();
}

void ShopItemCell2::SetEquipped() {
	MarkEquipped(true);
	SetOwnedColor();
}

void ShopItemCell2::MarkEquipped(bool equipped) {
	_equippedIndicator->SetActive(equipped);
}

void ShopItemCell2::SetOwnedColor() {
	buttonText->Get<engine::Label>()->SetColour(ownedTextColor);
	priceBG->SetColour(ownedColor);
}

void ShopItemCell2::SetNormalColor() {
	buttonText->Get<engine::Label>()->SetColour(fontColor);
	priceBG->SetColour(normalColor);
}

void ShopItemCell2::SetPreviewed(bool previewed) {
	_previewButton->Get<engine::Picture>()->SetStyle(previewed ? "card.chosen" : "card");
}

void ShopItemCell2::SetNew(bool isNew) {
	newItemIndicator->SetActive(isNew);
}

void ShopGridItemSimple::ItemUnequipped(const std::string&) {
	MarkEquipped(false);
}

}  // namespace game
