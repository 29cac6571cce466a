/*
 * Fills the parts of one store card, such as its name, picture, price, banner and button. Each
 * setter returns the card, so calls can be chained, and those that take a number build a text and
 * pass it to the matching text setter. SetPriceTag swaps the button for a tag with its own price
 * and note.
 */
#include "game/economy/StoreItem.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/core/kinds/ShopItems.h"
#include "game/economy/rewards/RewardPicture.h"
#include "game/ui/ItemTypeUI.h"

namespace game {

REGISTER_COMPONENT(StoreItem);

namespace {

std::string Amount(int value, HtmlSprites htmlSprite) {
	// Without a sprite the bare number is returned, with no space after it.
	if (htmlSprite == HtmlSprites::None) return StringUtilities::Grouped(value);
	return fmt::format("{} {}", StringUtilities::Grouped(value), StringUtilities::GetSpriteHTML(htmlSprite));
}

}  // namespace

StoreItem& StoreItem::SetupCard(std::string_view localKey, std::string_view spriteAddress) {
	txt_value->SetKey(localKey);
	RewardPicture::Show(*icon, spriteAddress);
	return *this;
}

StoreItem& StoreItem::SetItemPrice(int value, HtmlSprites htmlSprite) {
	return SetItemPriceText(Amount(value, htmlSprite));
}

StoreItem& StoreItem::SetItemPriceText(std::string_view text) {
	// The key is cleared before the plain text is set, so that the label doesn't keep an old key
	// behind its new text.
	txt_price->Clear();
	txt_price->Get<engine::Label>()->SetText(text);
	return *this;
}

StoreItem& StoreItem::SetPriceLocalizedString(std::string_view key) {
	txt_price->SetKey(key);
	return *this;
}

StoreItem& StoreItem::SetPriceTag(std::string_view price, std::string_view note) {
	// No other setter switches the button on again, so this is a final choice for the card.
	btn_Purchase->Owner().SetActive(false);
	tag->SetActive(true);
	tagPrice->SetText(price);
	tagNote->SetKey(note);
	return *this;
}

StoreItem& StoreItem::SetItemValue(int value, HtmlSprites htmlSprite) {
	return SetItemValueText(Amount(value, htmlSprite));
}

StoreItem& StoreItem::SetItemValueText(std::string_view text) {
	txt_ItemValue->SetText(text);
	return *this;
}

StoreItem& StoreItem::SetBannerValue(std::string_view text) {
	txt_Banner->SetText(text);
	// An empty text hides the whole banner, not just its words.
	banner->SetActive(!text.empty());
	return *this;
}

StoreItem& StoreItem::SetButtonAction(std::function<void()> callback) {
	// Drops this card's earlier action first, so one press doesn't run two. An empty callback
	// leaves the button without one.
	btn_Purchase->OnClick.RemoveAll(this);
	if (callback) btn_Purchase->OnClick.Add(this, std::move(callback));
	return *this;
}

StoreItem& StoreItem::SetItemType(const ShopItemBase& item) {
	itemType->Owner().SetActive(true);
	itemType->SetData(item);
	return *this;
}

StoreItem& StoreItem::SetPurchasable(bool on) {
	btn_Purchase->SetInteractable(on);
	return *this;
}

}  // namespace game
