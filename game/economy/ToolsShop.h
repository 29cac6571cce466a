#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/economy/ItemsHolder.h"

namespace game {

class PlayerData;

// The counter where things to throw are sold. What has been bought is tossed towards the player.
class ToolsShop : public engine::Component {
public:
	const std::vector<Equipment>& Equipments() const { return _equipments; }
	bool CheckIfCanAfford(int index) const;
	bool CheckIfUnlocked(int index) const;
	engine::Task<bool> BuyItem(int index);  // hands it out once it is paid
	engine::Event<engine::Object&, const Equipment&> OnItemBought;

	// What missions have sold besides.
	void AddEquipment(const Equipment& equipment) { _equipments.push_back(equipment); }
	void RemoveEquipment(game::Equipments equipment);

	// The thing that the shop shall point at, until it is told that this one is no longer asked for. Of several it
	// points at the latest.
	void SetSpecifytItem(bool isSpecify, game::Equipments item);
	game::Equipments specifytItem = game::Equipments::None;
	bool isSpecifytItem = false;

	engine::Ref<engine::Object> spawnLocation;  // where bought things appear

protected:
	void Created() override;

private:
	void FetchItemsData();
	PlayerData& PlayerDataProxy() const;
	const Equipment& Offer(int index) const { return _equipments.at(static_cast<std::size_t>(index)); }

	engine::Asset<ItemsHolder> itemsHolder;
	std::vector<Equipment> _equipments;
	std::vector<game::Equipments> askedFor_;  // one for each who asks
	float forceMultiplier = 3;                // newton seconds

	BOOST_DESCRIBE_CLASS(ToolsShop, (engine::Component), (), (), (itemsHolder, spawnLocation, forceMultiplier))
};

}  // namespace game
