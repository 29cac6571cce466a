#pragma once

#include "game/core/kinds/ShopItems.h"
#include "game/customization/ItemGrid.h"

namespace game {

class CustomizationShop;
class ShopMenuV2;

// The avatar shop's grid of one slot. Things are tried on a moment after the tap, so that quick browsing tries on only
// what the finger stays at.
class ShopGrid : public ItemGrid {
public:
	using Slot = rules::Customization;

	// With colours the cells are swatches, in the order of the items.
	void Initialize(CustomizationShop& shop, ShopMenuV2& shopMenu, std::vector<std::shared_ptr<ShopItem>> items,
					std::vector<engine::Colour> colours = {});
	Slot GetSlot() const { return slot_; }

protected:
	int Count() const override { return static_cast<int>(_shopItems.size()); }
	const ShopItemBase& Item(int i) const override { return *_shopItems[static_cast<std::size_t>(i)]; }
	bool IsEquipped(const ShopItemBase& item) const override;
	bool IsTriedOn(const ShopItemBase& item) const override;
	ShopItemCell2::Text GetButtonTextInfo(const ShopItemBase& item) const override;
	ShopItemCell2::Look LookOf(int i) const override;
	bool IsHidden(const ShopItemBase& item) const override;
	void Sort() override;
	void OnTapped(int i) override;

private:
	engine::Routine ClickItem(int i);

	Slot slot_ = Slot::Hat;
	float clickItemDelay = 0.2f;  // seconds
	std::vector<std::shared_ptr<ShopItem>> _shopItems;
	std::vector<engine::Colour> colors;
	engine::Ref<CustomizationShop> _shop;
	engine::Ref<ShopMenuV2> _shopMenu;

	BOOST_DESCRIBE_CLASS(ShopGrid, (ItemGrid), (), (), (slot_, clickItemDelay))
};

}  // namespace game
