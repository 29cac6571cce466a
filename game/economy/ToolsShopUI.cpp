/*
 * Shows the tools shop's offers as cells and carries a press on one through to the purchase.
 * Opening and closing switch the owner object on and off; the cells are drawn in Enabled and
 * cleared in Disabled, so each opening shows current prices and locks. A press goes from BuyButton
 * to BuyAndClose, which lets Buy run the shop's BuyItem and closes the menu on success.
 */
#include "game/economy/ToolsShopUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Focus.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Selectable.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/economy/Purchase.h"
#include "game/economy/ToolsShop.h"
#include "game/ui/Phone.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/widgets/ToolsItemCell.h"

namespace game {

REGISTER_COMPONENT(ToolsShopUI);

void ToolsShopUI::OpenMenu(engine::Object& spawnLocation) {
	// Set before the menu shows, so that a purchase already has its place to appear.
	_toolsShop->spawnLocation = &spawnLocation;
	Owner().SetActive(true);
	GlobalEventSystem::Instance->CallEvent(GEvent::ToolsShopOpened);
}

void ToolsShopUI::CloseMenu() {
	Owner().SetActive(false);
	GlobalEventSystem::Instance->CallEvent(GEvent::ToolsShopClosed);
}

void ToolsShopUI::Enabled() {
	// The object can be enabled before SetToolShop has given it a shop.
	if (!_toolsShop) return;
	DrawCells();
	if (_toolsShop->isSpecifytItem) Run(PointAtSpecifiedItem());
}

void ToolsShopUI::Disabled() {
	// The arrow may hang on a cell. It has to come back to the menu before the cells are cleared,
	// or it would go with its parent.
	_specifyArrow->SetParent(&Owner(), false);
	_specifyArrow->SetActive(false);
	buttons.Clear();
}

void ToolsShopUI::DrawCells() {
	const auto& offers = _toolsShop->Equipments();
	// A cell's place equals the offer's index in the shop, and both the purchase and the arrow
	// rely on that. Locked offers therefore get a cell too.
	for (int i = 0; i < static_cast<int>(offers.size()); ++i) {
		const Equipment& offer = offers[static_cast<std::size_t>(i)];
		buttons.Add(*cell_, _container)
			.SetData(i, offer.price, offer.level, !_toolsShop->CheckIfUnlocked(i), *offer.Pic,
					 [this, i] { BuyButton(i); });
	}
}

engine::Routine ToolsShopUI::PointAtSpecifiedItem() {
	co_await engine::EndOfFrame();  // then the cells have their places
	const auto& offers = _toolsShop->Equipments();
	// From the back, like RemoveEquipment, so that the arrow picks the offer added last when a
	// kind is there twice.
	const auto last =
		std::ranges::find(offers.rbegin(), offers.rend(), _toolsShop->specifytItem, &Equipment::equipment);
	if (last == offers.rend()) co_return;
	// Turns the reverse position into a forward index: with five offers and the match at index 3,
	// the distance to rend is 4, less one gives 3.
	engine::Object& cell = buttons.At(static_cast<int>(offers.rend() - last) - 1)->Owner();
	_specifyArrow->SetParent(&cell, false);
	_specifyArrow->SetActive(true);
	_scrollRect->Reveal(*cell.Get<engine::RectTransform>());
	engine::Focus::Current().Suggest(cell.GetInChildren<engine::Selectable>());
}

void ToolsShopUI::BuyButton(int index) {
	if (!_toolsShop->CheckIfUnlocked(index)) return;
	Run(BuyAndClose(index));
}

engine::Routine ToolsShopUI::BuyAndClose(int index) {
	ToolsShop& shop = *_toolsShop;
	// The lambda holds the shop and the index rather than this menu. When the purchase fails, the
	// menu stays open for another choice.
	const engine::Task<bool> purchase =
		Buy(shop, shop.CheckIfCanAfford(index), [&shop, index] { return shop.BuyItem(index); });
	const bool bought = co_await purchase;
	if (bought) CloseMenu();
}

void ToolsShopUI::OpenStore() {
	CloseMenu();
	PlayerHUD::Current()->Phone()->OpenStorePanel(StoreSection::Resources);
}

}  // namespace game
