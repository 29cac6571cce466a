/*
 * Shows the cards of an opened box and replays the filling of the recycle box. ShowLootBoxRewards
 * adds a card per item and runs StartAnimation, which animates the cards in turn; as the extra
 * shards of one arrive, UpdateRecycleBox raises the count, slider and text. DisableLootBoxRewards
 * removes the cards again.
 */
#include "game/economy/rewards/LootboxRewardsUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/InterfaceTweens.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "game/account/line/DataContainer.h"
#include "game/economy/counters/CurrenciesCollector.h"
#include "game/economy/rewards/LootBoxItem.h"
#include "game/economy/rewards/LootBoxManager.h"

namespace game {

REGISTER_COMPONENT(LootboxRewardsUI);

void LootboxRewardsUI::ShowLootBoxRewards(const std::vector<LootBoxItemData>& lootBoxData) {
	Owner().SetActive(true);
	// The player has them already; here they arrive one card after the other.
	currentRecycleShards = DataContainer::recycleShards;
	for (const LootBoxItemData& item : lootBoxData) {
		LootBoxItem& card = _items.Add(*itemCard, lootBoxItemContainer);
		card.SetData(item);
		// Takes the extras back out to get the count before the box: 40 now with extras of 5 and
		// 10 starts at 25, and UpdateRecycleBox adds them again.
		currentRecycleShards -= item.ExtraShards();
	}
	recycleBoxSlider->SetBounds(0, static_cast<float>(DataContainer::maxRecycleShards));
	recycleBoxSlider->SetValue(static_cast<float>(currentRecycleShards));
	ShowRecycleShards();
	Run(StartAnimation());
}

engine::Routine LootboxRewardsUI::StartAnimation() {
	for (const auto& item : _items) {
		if (!item) continue;
		item->Animate(*collector, *sliderTargetLocation, [this, item] {
			// The shards may land after DisableLootBoxRewards has cleared the cards, so the card
			// is tested first.
			if (item) UpdateRecycleBox(*item);
		});
		// Cards start this far apart and don't wait for one another to finish.
		co_await engine::Seconds(delayBetweenLootBoxes);
	}
}

void LootboxRewardsUI::UpdateRecycleBox(const LootBoxItem& item) {
	currentRecycleShards += item.ExtraShards();
	SlideTo(*recycleBoxSlider, static_cast<float>(currentRecycleShards), recycleBoxSliderAnimationDuration);
	PunchScale(*sliderTargetLocation, glm::vec3(0.25f), 0.4f, 4);
	ShowRecycleShards();
}

void LootboxRewardsUI::ShowRecycleShards() {
	recycleText->SetText(fmt::format("{}/{}", currentRecycleShards, DataContainer::maxRecycleShards));
}

void LootboxRewardsUI::DisableLootBoxRewards() {
	_items.Clear();
	Owner().SetActive(false);
}

void LootboxRewardsUI::OpenLootBox(int tierIndex) {
	LootBoxManager::OpenLootBox(static_cast<rules::Tier>(tierIndex), ConsumeLootBoxType::Gems);
}

}  // namespace game
