/*
 * Runs the list of items for one place of the house: browsing, buying, equipping and unlocking.
 * InitializeHouse has to come first; then the first time the list is enabled draws a cell for each
 * item, in the same order, so one index serves both. _currentPreview and _currentEquipped are such
 * indices, or -1 for none. Buttons change the shop, whose events come back here to refresh offers
 * and unlock cells.
 */
#include "game/customization/house/HouseShop.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/Focus.h"
#include "engine/ui/InterfaceTweens.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Selectable.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/house/HouseCustomizationShop.h"
#include "game/customization/house/HouseShopCell.h"
#include "game/customization/house/HouseShopMenu.h"
#include "game/economy/Purchase.h"

namespace game {

REGISTER_COMPONENT(HouseShop);

void HouseShop::InitializeHouse(HouseCustomizationShop& shop, HouseShopMenu& menu,
								std::vector<std::shared_ptr<ShopHouseItem>> items) {
	_shopHouse = &shop;
	_houseShopMenu = &menu;
	_shopHouseItems = std::move(items);
	_currentLevel = shop.Level();
	isInitialized = true;
}

void HouseShop::Enabled() {
	// Being enabled before InitializeHouse is harmless: there is no shop to ask yet.
	if (!isInitialized) return;
	if (!buttonsDrawn) DrawButtons();
	Run(RevealNext());
}

// The list begins with what the player has; what they can buy may lie below.
engine::Routine HouseShop::RevealNext() {
	co_await engine::NextFrame();  // the list itself begins at its top
	for (int i = 0; i < _buttons.Count(); ++i) {
		// Stops at the first item that is unlocked but not owned. With two owned, one locked and
		// then one unlocked, that is index 3; without any, the list stays at its top.
		if (_shopHouse->CheckIfItemOwned(Item(i)) || !_shopHouse->CheckIfUnlocked(Item(i))) continue;
		co_return scroll_->Reveal(*engine::RectTransform::Of(_buttons.At(i)->Owner()));
	}
}

void HouseShop::Disabled() {
	if (!isInitialized || !buttonsDrawn) return;
	// Has to precede the reset, which moves _currentPreview away from the cell whose preview
	// button is still off.
	UnHighlightCurrent();
	ResetToCurrent();
}

void HouseShop::DrawButtons() {
	for (int i = 0; i < static_cast<int>(_shopHouseItems.size()); ++i) {
		const ShopHouseItem& item = Item(i);
		HouseShopCell& cell = _buttons.Add(*_shopButton, container);
		cell.SetData({[this, i] { PreviewPressed(i); }, [this, i] { UpgradeButtonPressed(i); },
					  [this, i] { OnSelectButtonPressed(i); }},
					 item,
					 {_shopHouse->CheckIfItemOwned(item), _shopHouse->CheckIfItemEquipped(item),
					  _shopHouse->CheckIfUnlocked(item)});
	}
	ShowWhatIsNext();
	HighlightEquipped();
	SetUpgradeAvailable();
	// Listens once for each drawing; buttonsDrawn keeps Enabled from doing it again, and
	// ClearButtons undoes it.
	GlobalEventSystem::Instance->Listen(GEvent::MoneyUpdated, this, &HouseShop::SetUpgradeAvailable);
	_shopHouse->BoughtCustomization.Add(this, &HouseShop::SetUpgradeAvailable);
	_shopHouse->OnLevelUpgrade.Add(this, &HouseShop::OnLevelUpgrade);
	buttonsDrawn = true;
}

// All that is unlocked, and the first thing that isn't.
void HouseShop::ShowWhatIsNext() {
	bool lockedSeen = false;
	for (int i = 0; i < _buttons.Count(); ++i) {
		const bool unlocked = _shopHouse->CheckIfUnlocked(Item(i));
		// At level 1, items of levels 1, 1, 2 and 2 show the first three and hide the fourth.
		_buttons.At(i)->Owner().SetActive(unlocked || !lockedSeen);
		lockedSeen = lockedSeen || !unlocked;
	}
}

void HouseShop::ClearButtons() {
	if (!buttonsDrawn) return;
	_buttons.Clear();
	GlobalEventSystem::Instance->RemoveListener(GEvent::MoneyUpdated, this, &HouseShop::SetUpgradeAvailable);
	_shopHouse->BoughtCustomization.Remove(this, &HouseShop::SetUpgradeAvailable);
	_shopHouse->OnLevelUpgrade.Remove(this, &HouseShop::OnLevelUpgrade);
	// The cells these pointed at are gone.
	_currentEquipped = _currentPreview = -1;
	buttonsDrawn = false;
}

// --- the buttons

void HouseShop::PreviewPressed(int index) {
	OnPreviewButtonPressed(index);
	PreviewButtonHighlight(index);
}

void HouseShop::OnPreviewButtonPressed(int index) {
	// What is already on show isn't loaded again.
	if (index != _currentPreview) _shopHouse->PreviewItem(Item(index));
}

void HouseShop::PreviewButtonHighlight(int index) {
	UnHighlightCurrent();
	_buttons.At(index)->DisablePreviewButton();
	_currentPreview = index;
}

void HouseShop::OnSelectButtonPressed(int index) {
	_shopHouse->EquipItem(Item(index));
	_shopHouse->SaveCustomData();
	PreviewAndEquiped(index);
}

engine::Task<> HouseShop::UpgradeButtonPressed(int index) {
	const ShopHouseItem& item = Item(index);
	// Cleared before buying, because OnLevelUpgrade sets it while the purchase is booked;
	// SetProgressData below reads the outcome.
	levelUpgrade = false;
	const engine::Task<bool> purchase =
		Buy(*_shopHouse, _shopHouse->CheckIfCanAfford(item), [this, &item] { return _shopHouse->PurchaceItem(item); });
	const bool granted = co_await purchase;
	if (!granted) co_return;
	_houseShopMenu->PlaySoundOnUpgrade();
	_shopHouse->EquipItem(item);
	_houseShopMenu->SetProgressData(levelUpgrade);
	_shopHouse->SaveCustomData();
	// The cells may have been cleared during the wait; the item is equipped and saved all the
	// same.
	if (buttonsDrawn) PreviewAndEquiped(index);
}

void HouseShop::PreviewAndEquiped(int index) {
	// The order matters: this and the next step need the old _currentPreview, to free its cell and
	// to skip loading what already stands there. OnItemEquiped then overwrites it.
	UnHighlightCurrent();
	OnPreviewButtonPressed(index);
	OnItemEquiped(index);
	engine::Focus::Current().Select(_buttons.At(index)->Get<engine::Selectable>());  // or a key would buy another
}

void HouseShop::OnItemEquiped(int index) {
	UnequipCurrent();
	_currentEquipped = _currentPreview = index;
	_buttons.At(index)->ItemEquipped();
}

void HouseShop::UnequipCurrent() {
	HouseShopCell* cell = _buttons.At(_currentEquipped);
	// An equipped item that isn't owned was never marked as equipped, so there is no mark to take
	// away.
	if (cell && _shopHouse->CheckIfItemOwned(Item(_currentEquipped))) cell->ItemUnequipped();
}

void HouseShop::HighlightEquipped() {
	for (int i = 0; i < _buttons.Count(); ++i) {
		if (!_shopHouse->CheckIfItemEquipped(Item(i))) continue;
		_currentEquipped = _currentPreview = i;
		// What came with the house can still be made the player's own.
		if (_shopHouse->CheckIfItemOwned(Item(i))) _buttons.At(i)->ItemEquipped();
		return;
	}
}

void HouseShop::UnHighlightCurrent() {
	if (HouseShopCell* cell = _buttons.At(_currentPreview)) cell->EnablePreview();
}

void HouseShop::ResetToCurrent() {
	// With item 4 on show and 1 equipped, 1 is put back. If nothing in the list is equipped, the
	// shop's own choice for the place returns, or the place is emptied.
	if (_currentPreview == _currentEquipped) return;
	if (_currentEquipped < 0)
		_shopHouse->PreviewSelectItem(_houseType);
	else
		_shopHouse->PreviewItem(Item(_currentEquipped));
	_currentPreview = _currentEquipped;
}

// --- money and levels

void HouseShop::SetUpgradeAvailable() {
	for (int i = 0; i < _buttons.Count(); ++i) _buttons.At(i)->SetUpgradeAvailable(_shopHouse->IsOnOffer(Item(i)));
}

void HouseShop::OnLevelUpgrade(int houseLevel) {
	levelUpgrade = true;
	// Stores the new level and compares it with the former: from 2 to 3 goes on, from 3 to 3 stops
	// here, with levelUpgrade set in both cases.
	if (std::exchange(_currentLevel, houseLevel) == houseLevel) return;  // the last one is full, too
	for (int i = 0; i < _buttons.Count(); ++i) {
		// Lower levels were unlocked earlier, so just the items of the new one change.
		if (Item(i).level != houseLevel) continue;
		if (IsActive())
			Animate(i);
		else
			_buttons.At(i)->UnLockItem();
	}
	// A visible list leaves this to UnlockVisibly, which does it after the animation.
	if (!IsActive()) ShowWhatIsNext();
}

void HouseShop::Animate(int unlocked) {
	_buttons.At(unlocked)->HideLock();
	Run(UnlockVisibly(unlocked));
}

engine::Routine HouseShop::UnlockVisibly(int unlocked) {
	co_await engine::Seconds(_delayShowMainItem);
	// Looked up after the wait, and again at the end, because ClearButtons may have removed the
	// cell meanwhile.
	HouseShopCell* cell = _buttons.At(unlocked);
	if (!cell) co_return;
	cell->UnLockItem();
	SetUpgradeAvailable();
	engine::PunchScale(cell->Owner(), glm::vec3(0.1f), _durationShowmainItem);
	co_await engine::Seconds(_delaySound);
	_houseShopMenu->PlaySoundOnNewItem();
	co_await engine::Seconds(_durationShowmainItem);
	// Brings out the next locked item once the new ones have had their moment; scrolling follows,
	// as the list has changed by then.
	ShowWhatIsNext();
	if (HouseShopCell* shown = _buttons.At(unlocked)) scroll_->Reveal(*engine::RectTransform::Of(shown->Owner()));
}

}  // namespace game
