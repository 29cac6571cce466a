/*
 * Draws one cell for each item of a derived grid and keeps two marks, one for the equipped item
 * and one for the previewed item, each stored as an index with -1 for none. Cells are made on the
 * first enabling after initialization; later ones only refresh the marks. A cell and its item
 * share an index, so the items are sorted just before drawing and must keep their order while the
 * cells exist.
 */
#include "game/customization/ItemGrid.h"

#include "game/account/line/DataContainer.h"
#include "game/core/kinds/ShopItems.h"

namespace game {

void ItemGrid::Enabled() {
	if (!isInitialized) return;
	if (_buttons.IsEmpty())
		DrawButtons();
	else
		ReHighlightButtons();
}

void ItemGrid::DrawButtons() {
	Sort();
	for (int i = 0; i < Count(); ++i) {
		const ShopItemBase& item = Item(i);
		auto& cell = _buttons.Add(*_shopButton, container);
		cell.Owner().SetName(item.id);
		cell.SetData(item, LookOf(i), [this, i] { OnTapped(i); });
		cell.SetButtonText(GetButtonTextInfo(item));
		cell.Owner().SetActive(!IsHidden(item));
	}
	_currentEquipped = _currentPreview = -1;
	ReHighlightButtons();
}

ShopItemCell2::Look ItemGrid::LookOf(int i) const {
	const ShopItemBase& item = Item(i);
	ShopItemCell2::Look look;
	look.index = i;
	// An item that needs 10 shards is owned at 10, and one that needs 0 is owned from the start.
	look.owned = item.shards >= item.shardsRequired;
	look.isNew = DataContainer::Inventory.CheckIfNewCustomizations(item.id);
	return look;
}

void ItemGrid::ClearButtons() {
	_buttons.Clear();
	_currentEquipped = _currentPreview = -1;
}

// The member pointer still dispatches virtually, so passing &ItemGrid::IsEquipped runs the derived
// grid's version.
int ItemGrid::Find(bool (ItemGrid::*is)(const ShopItemBase&) const) const {
	for (int i = 0; i < Count(); ++i)
		if ((this->*is)(Item(i))) return i;
	return -1;
}

void ItemGrid::HighlightEquipped() {
	_currentEquipped = Find(&ItemGrid::IsEquipped);
	ShopItemCell2* cell = _buttons.At(_currentEquipped);
	if (!cell) return;
	cell->SetButtonText(GetButtonTextInfo(Item(_currentEquipped)));
	cell->SetEquipped();
}

void ItemGrid::UnequipCurrent() {
	if (ShopItemCell2* cell = _buttons.At(_currentEquipped))
		cell->ItemUnequipped(GetButtonTextInfo(Item(_currentEquipped)).key);
	_currentEquipped = -1;
}

void ItemGrid::ReHighlightButtons() {
	if (_buttons.IsEmpty()) return;
	// The old cell must lose its mark before HighlightEquipped overwrites the index, or two cells
	// would look equipped.
	UnequipCurrent();
	HighlightEquipped();
	MarkPreview(Find(&ItemGrid::IsTriedOn));
}

void ItemGrid::MarkPreview(int i) {
	if (ShopItemCell2* last = _buttons.At(_currentPreview)) last->SetPreviewed(false);
	_currentPreview = i;
	if (ShopItemCell2* cell = _buttons.At(i)) cell->SetPreviewed(true);
}

void ItemGrid::ChangeShopItemShards(const ShopItemBase& item) {
	ShopItemCell2* cell = GetSpecifyItem(item.id);
	if (!cell) return;
	cell->SetShards(item.shards, item.shardsRequired);
	// Below the requirement only the count changes. Once it is reached, the cell takes on the
	// owned look and is shown even if it was hidden when drawn.
	if (item.shards < item.shardsRequired) return;
	cell->SetButtonText(GetButtonTextInfo(item));
	cell->SetOwnedColor();
	cell->Owner().SetActive(true);
	cell->SetNew(DataContainer::Inventory.CheckIfNewCustomizations(item.id));
}

ShopItemCell2* ItemGrid::GetSpecifyItem(std::string_view id) const {
	const auto found = std::ranges::find_if(_buttons, [id](const auto& cell) { return cell && cell->ItemId() == id; });
	return found == _buttons.end() ? nullptr : found->Get();
}

bool ItemGrid::HasNotifcation() {
	for (int i = 0; i < Count(); ++i)
		if (DataContainer::Inventory.CheckIfNewCustomizations(Item(i).id)) return true;
	return false;
}

}  // namespace game
