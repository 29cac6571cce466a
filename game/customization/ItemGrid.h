#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "game/core/INotifier.h"
#include "game/customization/ShopItemCell2.h"
#include "game/ui/widgets/CellList.h"

namespace game {

// A grid of things to try on and to choose. It knows which one is worn and which one is being tried on; what the things
// are, and what a tap does, is up to the grids made of it.
class ItemGrid : public engine::Component, public INotifier {
public:
	void DrawButtons();
	void ClearButtons();
	void HighlightEquipped();
	void UnequipCurrent();
	// After something was chosen, here or elsewhere.
	void ReHighlightButtons();
	// Shards of one of the items have come.
	void ChangeShopItemShards(const ShopItemBase& item);
	// Null while the grid isn't drawn, and for a thing that isn't in it.
	ShopItemCell2* GetSpecifyItem(std::string_view id) const;
	// Something here is the player's, but hasn't been looked at yet.
	bool HasNotifcation() override;

protected:
	virtual int Count() const = 0;
	virtual const ShopItemBase& Item(int i) const = 0;
	virtual bool IsEquipped(const ShopItemBase& item) const = 0;
	virtual bool IsTriedOn(const ShopItemBase& item) const = 0;
	virtual ShopItemCell2::Text GetButtonTextInfo(const ShopItemBase& item) const = 0;
	virtual ShopItemCell2::Look LookOf(int i) const;
	virtual bool IsHidden(const ShopItemBase&) const { return false; }
	virtual void Sort() {}
	virtual void OnTapped(int i) = 0;

	void Enabled() override;
	void MarkPreview(int i);

	bool isInitialized = false;
	int _currentPreview = -1;

private:
	int Find(bool (ItemGrid::*is)(const ShopItemBase&) const) const;

	engine::Ref<engine::Object> container;
	engine::Asset<engine::Template> _shopButton;
	CellList<ShopItemCell2> _buttons;
	int _currentEquipped = -1;

	BOOST_DESCRIBE_CLASS(ItemGrid, (engine::Component), (), (), (container, _shopButton))
};

}  // namespace game
