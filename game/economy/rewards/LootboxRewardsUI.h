#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "game/account/store/LootBoxItemData.h"
#include "game/ui/widgets/CellList.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace game {

class CurrenciesCollector;
class LootBoxItem;

// What a loot box gave, item by item; shards that nobody needs fly into the recycle box.
class LootboxRewardsUI : public engine::Component {
public:
	void ShowLootBoxRewards(const std::vector<LootBoxItemData>& lootBoxData);
	void DisableLootBoxRewards();

	// --- for developers: items to see it with, and a box without the store
	std::vector<LootBoxItemData> lootboxItemDataTest;
	void OpenLootBox(int tierIndex);

private:
	engine::Routine StartAnimation();
	void UpdateRecycleBox(const LootBoxItem& item);
	void ShowRecycleShards();

	engine::Asset<engine::Template> itemCard;
	engine::Ref<engine::Object> lootBoxItemContainer;
	engine::Ref<CurrenciesCollector> collector;
	engine::Ref<engine::Object> sliderTargetLocation;
	engine::Ref<engine::Slider> recycleBoxSlider;
	engine::Ref<engine::Label> recycleText;
	float delayBetweenLootBoxes = 0.3f;              // seconds
	float recycleBoxSliderAnimationDuration = 0.4f;  // seconds
	CellList<LootBoxItem> _items;
	int currentRecycleShards = 0;
	BOOST_DESCRIBE_CLASS(LootboxRewardsUI, (engine::Component), (lootboxItemDataTest), (),
						 (itemCard, lootBoxItemContainer, collector, sliderTargetLocation, recycleBoxSlider,
						  recycleText, delayBetweenLootBoxes, recycleBoxSliderAnimationDuration))
};

}  // namespace game
