/*
 * Supplies the shared item grid with emotes: the base class asks for a count, an item by index and
 * its state, and the answers come from one vector of shared pointers. An index is a position in
 * that vector. The base calls Sort before it makes the cells, so cells and items line up.
 */
#pragma once

#include "game/core/kinds/ShopItems.h"
#include "game/customization/ItemGrid.h"

namespace game {

class PlayerEmoteShop;

// The grid of emotes. A tap shows the emote at once.
class EmoteShopGrid : public ItemGrid {
public:
	using Emotes = std::vector<std::shared_ptr<ShopEmoteItem>>;
	void Initialize(PlayerEmoteShop& shop, Emotes items, std::function<void(const ShopEmoteItem&)> onPreview);

protected:
	int Count() const override { return static_cast<int>(_shopItems.size()); }
	const ShopItemBase& Item(int i) const override { return Emote(i); }
	bool IsEquipped(const ShopItemBase& item) const override;
	// An emote has no separate tried-on mark: both marks follow the equipped list.
	bool IsTriedOn(const ShopItemBase& item) const override { return IsEquipped(item); }
	ShopItemCell2::Text GetButtonTextInfo(const ShopItemBase& item) const override;
	void Sort() override;
	void OnTapped(int i) override;

private:
	engine::Routine KeepInSight(int i);
	const ShopEmoteItem& Emote(int i) const { return *_shopItems[static_cast<std::size_t>(i)]; }

	Emotes _shopItems;
	engine::Ref<PlayerEmoteShop> _shop;
	std::function<void(const ShopEmoteItem&)> _onPreview;

	BOOST_DESCRIBE_CLASS(EmoteShopGrid, (ItemGrid), (), (), ())
};

}  // namespace game
