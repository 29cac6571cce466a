#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "game/core/StringUtilities.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

class ItemTypeUI;
struct ShopItemBase;

// A card of the store. Its setters follow each other:
//   card.SetupCard("Boost", "booster_low").SetItemPrice(15, HtmlSprites::gems).SetButtonAction([this] { Buy(); });
class StoreItem : public engine::Component {
public:
	// A text's key and a picture's address.
	StoreItem& SetupCard(std::string_view localKey, std::string_view spriteAddress);
	StoreItem& SetItemPrice(int value, HtmlSprites htmlSprite);
	StoreItem& SetItemPriceText(std::string_view text);
	StoreItem& SetPriceLocalizedString(std::string_view key);
	// In place of the button: only to look at, with the reason below it.
	StoreItem& SetPriceTag(std::string_view price, std::string_view note = "RealMoneyTitle");
	// What the card gives.
	StoreItem& SetItemValue(int value, HtmlSprites htmlSprite);
	StoreItem& SetItemValueText(std::string_view text);
	StoreItem& SetBannerValue(std::string_view text);
	// In place of an earlier one.
	StoreItem& SetButtonAction(std::function<void()> callback);
	StoreItem& SetPurchasable(bool on);
	// How rare it is, and what kind of thing.
	StoreItem& SetItemType(const ShopItemBase& item);

	std::string itemId;

private:
	engine::Ref<engine::LocalizedText> txt_value;
	engine::Ref<engine::Label> txt_ItemValue;
	engine::Ref<engine::LocalizedText> txt_price;
	engine::Ref<engine::Picture> icon;
	engine::Ref<engine::Button> btn_Purchase;
	engine::Ref<engine::Object> tag;
	engine::Ref<engine::Label> tagPrice;
	engine::Ref<engine::LocalizedText> tagNote;
	engine::Ref<engine::Label> txt_Banner;
	engine::Ref<engine::Object> banner;
	engine::Ref<ItemTypeUI> itemType;
	BOOST_DESCRIBE_CLASS(StoreItem, (engine::Component), (), (),
						 (txt_value, txt_ItemValue, txt_price, icon, btn_Purchase, tag, tagPrice, tagNote, txt_Banner,
						  banner, itemType))
};

}  // namespace game
