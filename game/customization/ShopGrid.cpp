/*
 * Shows the avatar items of one slot, taking their state from CustomizationShop and passing taps
 * to ShopMenuV2. Initialize must come before drawing, as it stores both and sets the flag that
 * ItemGrid::Enabled checks. A tap marks its cell at once, while the preview and the menu's
 * selection follow in a routine. During the tutorial, items count as owned and show no shards.
 */
#include "game/customization/ShopGrid.h"

#include <tuple>

#include "engine/scene/ClassInfo.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/customization/AvatarCustomizationLoad.h"
#include "game/customization/CustomizationShop.h"
#include "game/customization/ShopMenuV2.h"

namespace game {

REGISTER_COMPONENT(ShopGrid);

using rules::CustomizationLockedCriteria;

namespace {

// The cast is unchecked, so only a ShopItem may reach this grid, including the one passed to
// ChangeShopItemShards.
const ShopItem& AvatarItem(const ShopItemBase& item) {
	return static_cast<const ShopItem&>(item);
}

}  // namespace

void ShopGrid::Initialize(CustomizationShop& shop, ShopMenuV2& shopMenu, std::vector<std::shared_ptr<ShopItem>> items,
						  std::vector<engine::Colour> colours) {
	_shop = &shop;
	_shopMenu = &shopMenu;
	_shopItems = std::move(items);
	colors = std::move(colours);
	isInitialized = true;
}

bool ShopGrid::IsEquipped(const ShopItemBase& item) const {
	return _shop->CheckIfItemEquipped(AvatarItem(item));
}
bool ShopGrid::IsTriedOn(const ShopItemBase& item) const {
	return _shop->CheckIfCustomSelected(slot_, item.id);
}

ShopItemCell2::Text ShopGrid::GetButtonTextInfo(const ShopItemBase& base) const {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	const ShopItem& item = AvatarItem(base);
	// The first match decides: a worn item says so even in the tutorial, where everything else
	// offers to be equipped, whatever its lock or price.
	if (_shop->CheckIfItemEquipped(item)) return {keys.Equipped, ""};
	if (_shop->isTutorial) return {keys.Equip, ""};
	if (_shop->CheckIfItemOwned(item)) return {keys.Owned, ""};
	if (_shop->CheckIfItemLocked(item) == CustomizationLockedCriteria::ProgressUnlockable)
		return {keys.Lock, std::to_string(item.level)};
	return {"", StringUtilities::Price(item.price)};
}

ShopItemCell2::Look ShopGrid::LookOf(int i) const {
	ShopItemCell2::Look look = ItemGrid::LookOf(i);
	look.owned |= _shop->isTutorial;
	look.hidesShards = _shop->isTutorial;
	look.locked = _shop->CheckIfItemLocked(AvatarItem(Item(i)));
	look.isForSale = look.locked == CustomizationLockedCriteria::None && AvatarItem(Item(i)).price > 0;
	const auto place = static_cast<std::size_t>(i);
	// Colours belong to items by index; items beyond the end of the list keep the default look.
	if (place < colors.size()) look.colour = colors[place];
	return look;
}

bool ShopGrid::IsHidden(const ShopItemBase& base) const {
	const ShopItem& item = AvatarItem(base);
	if (_shop->CheckIfItemOwned(item)) return false;
	// A newcomer keeps what they choose; what has to be earned isn't theirs to choose yet.
	return item.hideUnlock ||
		   (_shop->isTutorial && item.customizationLockedCriteria != CustomizationLockedCriteria::None);
}

// What is worn comes first, then the way out of the slot, then what is owned; then by rarity and name.
void ShopGrid::Sort() {
	// Sorting would move the items but not colors, and so pair them with the wrong colours.
	if (_shop->isTutorial || !colors.empty()) return;
	std::ranges::stable_sort(_shopItems, {}, [this](const std::shared_ptr<ShopItem>& item) {
		// False sorts before true, hence the negations. A worn item starts with false, an unworn
		// "None" item with true, false, and an unworn owned item with true, true, false.
		return std::tuple(!_shop->CheckIfItemEquipped(*item), item->id.find("None") == std::string::npos,
						  !_shop->CheckIfItemOwned(*item), item->customizationCategory, item->name);
	});
}

void ShopGrid::OnTapped(int i) {
	MarkPreview(i);
	if (ShopItemCell2* cell = GetSpecifyItem(Item(i).id)) cell->SetNew(false);
	_shopMenu->StartClickItem(ClickItem(i));
}

engine::Routine ShopGrid::ClickItem(int i) {
	// The routine holds its own shared pointer, so the item stays alive through the waits even if
	// the grid's list changes.
	const std::shared_ptr<ShopItem> item = _shopItems[static_cast<std::size_t>(i)];
	co_await engine::Seconds(clickItemDelay);
	// Waits until no avatar parts are loading, so that a new preview doesn't start in the middle
	// of an earlier load.
	co_await engine::Until([this] { return _shop->AvatarCustomizationLoad->CurrentLoadCount() == 0; });
	// An item already selected in this slot isn't previewed again, but the menu is still told of
	// the tap.
	if (!_shop->CheckIfCustomSelected(slot_, item->id)) _shop->PreviewItem(*item);
	_shopMenu->ItemSelected(item, false);
}

}  // namespace game
