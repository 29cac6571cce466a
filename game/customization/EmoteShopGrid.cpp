/*
 * Shows emotes as a grid of cells: it orders them, labels their buttons, and on a tap previews one
 * and passes it to the callback. Initialize has to come first, as the shop and the callback are
 * used without a test.
 */
#include "game/customization/EmoteShopGrid.h"

#include <tuple>

#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"
#include "game/core/LocalizationKeys.h"
#include "game/customization/PlayerEmoteShop.h"

namespace game {

REGISTER_COMPONENT(EmoteShopGrid);

void EmoteShopGrid::Initialize(PlayerEmoteShop& shop, Emotes items,
							   std::function<void(const ShopEmoteItem&)> onPreview) {
	_shop = &shop;
	_shopItems = std::move(items);
	_onPreview = std::move(onPreview);
	isInitialized = true;
}

bool EmoteShopGrid::IsEquipped(const ShopItemBase& item) const {
	return _shop->CheckIfItemEquipped(item.id);
}

ShopItemCell2::Text EmoteShopGrid::GetButtonTextInfo(const ShopItemBase& item) const {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	// Being equipped is asked first and hides whether the emote is locked.
	return {IsEquipped(item) ? "EmoteChosen" : item.shards < item.shardsRequired ? keys.Lock : keys.Owned, ""};
}

// What the player has, then what is soonest collected.
void EmoteShopGrid::Sort() {
	// Owned emotes all get the key (false, 0) and keep their order, as the sort is stable; one
	// that needs 20 shards gets (true, 20) and comes before one that needs 50.
	std::ranges::stable_sort(_shopItems, {}, [](const std::shared_ptr<ShopEmoteItem>& emote) {
		const bool owned = emote->shards >= emote->shardsRequired;
		return std::tuple(!owned, owned ? 0 : emote->shardsRequired);
	});
}

void EmoteShopGrid::OnTapped(int i) {
	// Tapping the same emote again doesn't restart its preview while it is still shown.
	if (i != _currentPreview || !_shop->IsShown(Emote(i).id)) _shop->PreviewItem(Emote(i), 0);
	_onPreview(Emote(i));
	if (ShopItemCell2* cell = GetSpecifyItem(Emote(i).id)) cell->SetNew(false);
	MarkPreview(i);
	Run(KeepInSight(i));
}

// What is told of an emote takes room from the list.
engine::Routine EmoteShopGrid::KeepInSight(int i) {
	co_await engine::NextFrame();
	co_await engine::NextFrame();
	// Looked up only after the wait, so no pointer to a cell is held across frames.
	const ShopItemCell2* cell = GetSpecifyItem(Emote(i).id);
	auto* list = Owner().GetInParents<engine::ScrollView>();
	if (cell && list) list->Reveal(*engine::RectTransform::Of(cell->Owner()));
}

}  // namespace game
