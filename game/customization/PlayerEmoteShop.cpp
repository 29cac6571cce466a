/*
 * Keeps two lists of emote ids by place, the equipped ones and the ones being tried out, and has
 * the figure play them. SetPlayerDataProxy must run before saving, and it starts both lists from
 * the player's data. Equipping changes only the equipped list and raises EquipNewItem;
 * SaveCustomData writes that list back.
 */
#include "game/customization/PlayerEmoteShop.h"

#include "engine/scene/ClassInfo.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/PlayerData.h"
#include "game/customization/Player_Emote.h"
#include "rules/DataKeys.h"

namespace game {

REGISTER_COMPONENT(PlayerEmoteShop);

void PlayerEmoteShop::AddEmote(const std::vector<std::shared_ptr<ShopEmoteItem>>& items) {
	Items.insert(Items.end(), items.begin(), items.end());
}

void PlayerEmoteShop::SetPlayerDataProxy(PlayerData& playerData, Player_Emote* player_Emote) {
	playerdataProxy = &playerData;
	playerEmote = player_Emote;
	selectedItem = equippedItems = playerData.equippedEmote;
}

bool PlayerEmoteShop::CheckIfItemEquipped(std::string_view id) const {
	return std::ranges::find(equippedItems, id) != equippedItems.end();
}

void PlayerEmoteShop::PreviewItem(const ShopEmoteItem& item, int index) {
	if (selectedItem.size() >= equipCount) return;
	const auto place = static_cast<std::size_t>(index);
	if (place < selectedItem.size())
		selectedItem[place] = item.id;
	else
		selectedItem.push_back(item.id);
	PreviewItem(item.id, item.haveIdle);
}

void PlayerEmoteShop::PreviewItem(const std::string& id, bool haveIdle) {
	if (playerEmote) playerEmote->PreviewClip(id, haveIdle);
}

void PlayerEmoteShop::PreviewItem(const std::string& id) {
	// An id that isn't in Items is still played, but without an idle clip.
	const auto found = std::ranges::find(Items, id, &ShopEmoteItem::id);
	PreviewItem(id, found != Items.end() && (*found)->haveIdle);
}

void PlayerEmoteShop::EquipItem(const ShopEmoteItem& item, int index) {
	const auto place = static_cast<std::size_t>(index);
	// A taken place is replaced, otherwise the emote goes to the end: with two equipped, index 5
	// lands at place 2. When all six places are taken, a further index is ignored and no event is
	// raised.
	if (place < equippedItems.size())
		equippedItems[place] = item.id;
	else if (equippedItems.size() < equipCount)
		equippedItems.push_back(item.id);
	else
		return;
	EquipNewItem(item);
}

void PlayerEmoteShop::ResetEmote(int index) {
	const auto place = static_cast<std::size_t>(index);
	if (place >= equippedItems.size()) {
		if (playerEmote) playerEmote->StopEmote(index);
		return;
	}
	// The equipped emote is already the selected one here, so it isn't started again.
	if (place < selectedItem.size() && selectedItem[place] == equippedItems[place]) return;
	selectedItem = equippedItems;
	PreviewItem(equippedItems[place]);
}

void PlayerEmoteShop::SaveCustomData() {
	playerdataProxy->equippedEmote = equippedItems;
	PlayFabController::UpdatePlayfabPlayerData(rules::PlayerDataKeys::EquipedEmote, equippedItems);
}

}  // namespace game
