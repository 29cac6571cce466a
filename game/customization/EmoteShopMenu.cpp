/*
 * Runs the emote page: it opens and closes the side panel, shows details of the tapped emote and
 * keeps the "new" badges up to date. SetupShop must come first, since it stores the shop and
 * avatar manager that most handlers use. A tap travels from the grid to ItemSelected, which equips
 * an owned emote in the shop. Nothing is saved until CloseMenu runs.
 */
#include "game/customization/EmoteShopMenu.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/RectTransform.h"
#include "game/account/line/DataContainer.h"
#include "game/core/NotifcationEntity.h"
#include "game/core/NotificationMaster.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/AvatarManager.h"
#include "game/customization/EmoteShopGrid.h"
#include "game/customization/PlayerEmoteShop.h"
#include "game/ui/ItemTypeUI.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/UIManager.h"

namespace game {

REGISTER_COMPONENT(EmoteShopMenu);

void EmoteShopMenu::SetupShop(PlayerEmoteShop& emoteShop, AvatarManager& avatarManager) {
	shop = &emoteShop;
	_avatarManager = &avatarManager;
	_emoteShopGrid->Initialize(emoteShop, emoteShop.Items, [this](const ShopEmoteItem& item) { ItemSelected(item); });
	GlobalEventSystem::Instance->Listen(GEvent::NewCustomizationOpened, this, &EmoteShopMenu::OnShardsChanged);
	shop->EquipNewItem.Add(this, &EmoteShopMenu::CheckNotifications);
	_initialized = true;
	// The way here is the player's picture over the city.
	engine::Button* picture = PlayerHUD::Current() ? PlayerHUD::Current()->b_PlayerImage.Get() : nullptr;
	if (auto* badge = picture ? picture->Get<NotifcationEntity>() : nullptr)
		badge->AddApplication(_emoteShopGrid.Get());
	CheckNotifications();
}

void EmoteShopMenu::Created() {
	emoteButton->OnClick.Add(this, &EmoteShopMenu::OpenEmotes);
	closeEmoteButton->OnClick.Add(this, &EmoteShopMenu::CloseEmotes);
	SetNotifications();
	CheckNotifications();
}

void EmoteShopMenu::Enabled() {
	HideItemData();
	_sidePanel->SetActive(false);
	// The page can be enabled before SetupShop has run, when there is no avatar manager to open
	// yet.
	if (_initialized) _avatarManager->Open().TurnToFront().StandIn(*_startAvatarPosition);
}

void EmoteShopMenu::OpenEmotes() {
	_sidePanel->SetActive(true);
	emoteButton->Owner().SetActive(false);
}

void EmoteShopMenu::CloseEmotes() {
	HideItemData();
	// Goes back from a preview to the equipped emote in the first place, or stops the animation if
	// none is equipped.
	shop->ResetEmote(0);
	_sidePanel->SetActive(false);
	emoteButton->Owner().SetActive(true);
}

void EmoteShopMenu::ItemSelected(const ShopEmoteItem& emote) {
	// This has to precede CheckNotifications, because the grid's HasNotifcation asks the same
	// inventory whether anything is new.
	DataContainer::Inventory.RemoveNewCustomizationsData(emote.id);
	_clothName->SetKey(emote.name);
	_itemTypeUI->SetData(emote.customizationCategory);
	_clothName->Owner().SetActive(true);
	_itemTypeUI->Owner().SetActive(true);
	const bool owned = shop->CheckIfItemOwned(emote);
	_lootBoxUI->SetActive(!owned);
	// Only owned emotes are equipped, and the highlight is redone after EquipItem because the grid
	// reads the shop's equipped list. For the others the loot box panel stays visible instead.
	if (owned) {
		shop->EquipItem(emote, 0);
		_emoteShopGrid->ReHighlightButtons();
	}
	CheckNotifications();
}

void EmoteShopMenu::OnShardsChanged(const EventData& data) {
	// The event carries an item id. Ids that aren't among the shop's emotes are ignored.
	const auto found = std::ranges::find(shop->Items, data.stringData, &ShopEmoteItem::id);
	if (found == shop->Items.end()) return;
	_emoteShopGrid->ChangeShopItemShards(**found);
	CheckNotifications();
}

void EmoteShopMenu::HideItemData() {
	_clothName->Owner().SetActive(false);
	_itemTypeUI->Owner().SetActive(false);
	_lootBoxUI->SetActive(false);
}

void EmoteShopMenu::CloseMenu() {
	// Without SetupShop there is neither a shop to reset and save nor an avatar manager to close.
	if (!_initialized) return;
	HideItemData();
	emoteButton->Owner().SetActive(true);
	_sidePanel->SetActive(false);
	_emoteShopGrid->ClearButtons();
	shop->ResetEmote(0);
	_avatarManager->Close();
	// Taps change only the shop's own list; here it is written to the player data and sent to the
	// backend.
	shop->SaveCustomData();
}

// Badges

std::string EmoteShopMenu::GetName() const {
	return Owner().Name();
}

void EmoteShopMenu::SetNotifications() {
	auto* badge = emoteButton->Get<NotifcationEntity>();
	if (!badge) return;
	badge->AddApplication(_emoteShopGrid.Get());
	if (UIManager::Instance) UIManager::Instance->notificationMaster->Add(badge);
}

void EmoteShopMenu::CheckNotifications() {
	if (auto* badge = emoteButton->Get<NotifcationEntity>()) badge->CheckNotifications();
	if (!PlayerHUD::Current()) return;
	if (auto* badge = PlayerHUD::Current()->b_PlayerImage->Get<NotifcationEntity>()) badge->CheckNotifications();
}

}  // namespace game
