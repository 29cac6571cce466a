/*
 * Fills one cell of the shop list and moves it between its states. SetData writes the picture and
 * texts, hooks up the three buttons and sets the first state; the other methods then change single
 * parts as the player looks, buys and equips. Of the upgrade button, the select button and the
 * used mark, SetData shows exactly one, and the later changes build on that.
 */
#include "game/customization/house/HouseShopCell.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/core/AddressablesUtility.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/core/kinds/ShopItems.h"

namespace game {

REGISTER_COMPONENT(HouseShopCell);

void HouseShopCell::SetData(Callbacks callbacks, const ShopHouseItem& item, const State& state) {
	ShowPicture(item.spriteId);
	nameText_->SetKey(item.name);
	levelUnlockText->SetVariable("LV", item.level);
	if (item.price > 0)
		priceText->Get<engine::Label>()->SetText(StringUtilities::Price(item.price));
	else
		priceText->SetKey(LocalizationKeys::Instance().FreeStore);
	previewButton->OnClick.Add(this, std::move(callbacks.preview));
	upgradeButton->OnClick.Add(this, std::move(callbacks.upgrade));
	selectButton->OnClick.Add(this, std::move(callbacks.select));

	mainItem->SetActive(state.unlocked);
	lockedItem->SetActive(!state.unlocked);
	previewButton->SetInteractable(state.unlocked);
	frame->SetActive(false);
	// An owned item shows the used mark or the select button, depending on equipped; one not owned
	// shows the upgrade button, whatever equipped says.
	usedButton->SetActive(state.owned && state.equipped);
	selectButton->Owner().SetActive(state.owned && !state.equipped);
	upgradeButton->Owner().SetActive(!state.owned);
}

void HouseShopCell::ShowPicture(const std::string& address) {
	if (address.empty()) return;
	// The handle is kept so that Destroyed can release it. A null sprite leaves the picture as it
	// is, and itemRender needs at least one entry, as the sprite goes to the first.
	spritesHandle.push_back(
		AddressablesUtility::LoadAssetAsync<engine::Sprite>(address, this, [this](const engine::Sprite* sprite) {
			if (sprite) itemRender.front()->SetSprite(*sprite);
		}));
}

void HouseShopCell::Destroyed() {
	AddressablesUtility::ReleaseOps(spritesHandle);
}

// What is looked at can't be pressed again, but keeps its colours.
void HouseShopCell::LateFrame() {
	if (auto* card = Get<engine::Graphic>()) card->feel.grey = 0;
}

void HouseShopCell::ItemEquipped() {
	upgradeButton->Owner().SetActive(false);
	selectButton->Owner().SetActive(false);
	usedButton->SetActive(true);
	SetUpgradeAvailable(false);
}

void HouseShopCell::ItemUnequipped() {
	upgradeButton->Owner().SetActive(false);
	usedButton->SetActive(false);
	selectButton->Owner().SetActive(true);
}

void HouseShopCell::DisablePreviewButton() {
	previewButton->SetInteractable(false);
	frame->SetActive(true);
	// With keys, a second press buys what is looked at, or takes it.
	engine::Focus& focus = engine::Focus::Current();
	// Focus moves on only if it rests on this cell's preview button, which has just stopped being
	// pressable.
	if (!focus.IsShown() || focus.Selected() != previewButton.Get()) return;
	for (engine::Button* next : {upgradeButton.Get(), selectButton.Get()}) {
		if (next->IsReachedByKeys()) focus.Select(next);
	}
}

void HouseShopCell::EnablePreview() {
	previewButton->SetInteractable(true);
	frame->SetActive(false);
}

// Leaves the select button and the used mark alone, since SetData has hidden both for an item not
// yet owned.
void HouseShopCell::UnLockItem() {
	mainItem->SetActive(true);
	lockedItem->SetActive(false);
	upgradeButton->Owner().SetActive(true);
	previewButton->SetInteractable(true);
}

void HouseShopCell::HideLock() {
	lockIcon->SetActive(false);
}

void HouseShopCell::SetUpgradeAvailable(bool available) {
	upgradeAvailable->SetActive(available);
}

engine::Object* HouseShopCell::UpgradeButton() const {
	return &upgradeButton->Owner();
}

}  // namespace game
