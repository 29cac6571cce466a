#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/core/kinds/ShopItems.h"

namespace game {

class PlayerData;
class Player_Emote;

// The player's emotes: which there are, which the player has, shows to others and just tries out.
// Both lists are by place; the first emote is the one that the player is known for.
class PlayerEmoteShop : public engine::Component {
public:
	void AddEmote(std::shared_ptr<ShopEmoteItem> item) { Items.push_back(std::move(item)); }
	void AddEmote(const std::vector<std::shared_ptr<ShopEmoteItem>>& items);
	void SetPlayerDataProxy(PlayerData& playerData, Player_Emote* player_Emote);
	std::vector<std::shared_ptr<ShopEmoteItem>> Items;

	bool CheckIfCanAfford(const ShopEmoteItem&) const { return true; }  // they aren't sold for money
	bool CheckIfItemOwned(const ShopEmoteItem& item) const { return item.shards >= item.shardsRequired; }
	bool CheckIfItemEquipped(const ShopEmoteItem& item) const { return CheckIfItemEquipped(item.id); }
	bool CheckIfItemEquipped(std::string_view id) const;
	// It is the one being tried out in the first place.
	bool IsShown(std::string_view id) const { return !selectedItem.empty() && selectedItem.front() == id; }
	const std::vector<std::string>& EquippedItems() const { return equippedItems; }

	void PreviewItem(const ShopEmoteItem& item, int index);
	void PreviewItem(const std::string& id, bool haveIdle);
	void PreviewItem(const std::string& id);
	void EquipItem(const ShopEmoteItem& item, int index);
	engine::Event<const ShopEmoteItem&> EquipNewItem;
	// Shows the equipped emote again, or none.
	void ResetEmote(int index);
	// The backend learns of the equipped ones.
	void SaveCustomData();

private:
	static constexpr std::size_t equipCount = 6;

	std::vector<std::string> selectedItem;
	std::vector<std::string> equippedItems;
	engine::Ref<Player_Emote> playerEmote;
	engine::Ref<PlayerData> playerdataProxy;

	BOOST_DESCRIBE_CLASS(PlayerEmoteShop, (engine::Component), (), (), ())
};

}  // namespace game
