#pragma once

#include <functional>
#include <optional>

#include "engine/base/Colour.h"
#include "game/ui/widgets/BaseCell.h"
#include "rules/Awards.h"
#include "rules/Customization.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
class Picture;
class Slider;
}  // namespace engine

namespace game {

struct ShopItemBase;

// An item in a shop's grid: its picture, how rare it is, how far it is collected, and a short text: its price, if money
// buys it, or what the player has of it.
class ShopItemCell2 : public BaseCell {
public:
	// An entry of the string table, with the number that it speaks of; or, without a key, a text as it stands.
	struct Text {
		std::string key;
		std::string value;
	};
	struct Look {
		int index = 0;
		bool owned = false;
		bool isNew = false;
		rules::CustomizationLockedCriteria locked = rules::CustomizationLockedCriteria::None;
		std::optional<engine::Colour> colour;  // a swatch of it in place of the item's picture
		bool hidesShards = false;
		bool isForSale = false;
	};
	void SetData(const ShopItemBase& item, const Look& look, std::function<void()> tapped);

	virtual void SetButtonText(const Text& text);
	virtual void ItemUnequipped(const std::string& key);
	virtual void SetOwnedColor();
	virtual void SetNormalColor();
	void SetEquipped();
	void SetPreviewed(bool previewed);
	void SetNew(bool isNew);
	void SetShards(int collected, int required);

	const std::string& ItemId() const { return itemId; }

protected:
	void MarkEquipped(bool equipped);

private:
	void ShowPicture(const std::string& address);

	engine::Ref<engine::Button> _previewButton;
	engine::Ref<engine::LocalizedText> buttonText;
	engine::Ref<engine::Picture> priceBG;
	engine::Ref<engine::Picture> _image;
	engine::Ref<engine::Object> lockedImaged;
	engine::Ref<engine::Picture> rarityImage;
	engine::Ref<engine::Object> _equippedIndicator;
	engine::Ref<engine::Object> newItemIndicator;
	engine::Ref<engine::Label> ShardsText;
	engine::Ref<engine::Slider> slider;
	engine::Colour normalColor;
	engine::Colour ownedColor;
	engine::Colour ownedTextColor;
	engine::Colour fontColor;
	engine::Asset<engine::Sprite> legendarySprite;
	engine::Asset<engine::Sprite> rareSprite;
	std::string itemId;
	bool isForSale_ = false;

	BOOST_DESCRIBE_CLASS(ShopItemCell2, (BaseCell), (), (),
						 (_previewButton, buttonText, priceBG, _image, lockedImaged, rarityImage, _equippedIndicator,
						  newItemIndicator, ShardsText, slider, normalColor, ownedColor, ownedTextColor, fontColor,
						  legendarySprite, rareSprite))
};

// A colour to choose: no text, no price.
class ShopGridItemSimple : public ShopItemCell2 {
public:
	void SetButtonText(const Text&) override {}
	void ItemUnequipped(const std::string& key) override;
	void SetOwnedColor() override {}
	void SetNormalColor() override {}

	BOOST_DESCRIBE_CLASS(ShopGridItemSimple, (ShopItemCell2), (), (), ())
};

}  // namespace game
