/*
 * Shows one rolled item on a card and plays its shards filling up. SetData has to come first: it
 * stores the item, fills the texts and the slider and shrinks the card to nothing. Animate then
 * scales the card up, moves the slider from the old count to the new one and, if there are extra
 * shards, hands over to the collector together with the callback.
 */
#include "game/economy/rewards/LootBoxItem.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Slider.h"
#include "game/account/line/DataContainer.h"
#include "game/core/kinds/ShopItems.h"
#include "game/economy/counters/CurrenciesCollector.h"
#include "game/economy/rewards/RewardPicture.h"

namespace game {

REGISTER_COMPONENT(LootBoxItem);

void LootBoxItem::SetData(const LootBoxItemData& item) {
	data_ = item;
	RewardPicture::Show(*itemImage, item.spriteAddr);
	if (const auto known = DataContainer::GetCustomizationData(item.itemId)) nameText->SetKey(known->name);
	addedText->SetText(fmt::format("+{}", item.shardsToAdd));
	SetShardsText(item.originalShards);
	slider->SetBounds(0, static_cast<float>(item.shardsRequired));
	slider->SetValue(static_cast<float>(item.originalShards));
	ownedMark->SetActive(false);
	SetRarity();
	Owner().SetLocalScale(glm::vec3(0));
}

void LootBoxItem::SetShardsText(int shards) {
	shardsText->SetText(fmt::format("{}/{}", shards, data_.shardsRequired));
}

void LootBoxItem::SetRarity() {
	rarityImage->Owner().SetActive(data_.itemTier != rules::Tier::Common);
	rarityImage->SetSprite(data_.itemTier == rules::Tier::Legendary ? "crown" : "star");
}

void LootBoxItem::Animate(CurrenciesCollector& collector, engine::Object& target, std::function<void()> callback) {
	const auto from = static_cast<float>(data_.originalShards);
	const auto to = static_cast<float>(data_.originalShards + data_.shardsToAdd);
	engine::Sequence(this)
		.Append(ScaleTo(Owner(), 1, slideDuration).With(slideCurve))
		.Wait(slideDuration)
		.Append(engine::Tween::Between(this, from, to, sliderFillDuration,
									   [this](float shards) {
										   slider->SetValue(shards);
										   // The cast cuts off the fraction, so the small addition
										   // lets a tween value just under a whole number count as
										   // that number: 11.995 shows 12, while 11.5 still shows
										   // 11.
										   SetShardsText(static_cast<int>(shards + 0.01f));
									   }))
		.Call([this, &collector, target = engine::Ref(&target), callback = std::move(callback)] {
			SetShardsText(data_.originalShards + data_.shardsToAdd);
			ownedMark->SetActive(data_.originalShards + data_.shardsToAdd >= data_.shardsRequired);
			// The target is held as a Ref and tested here, because it may be gone by the time the
			// sequence ends. The collector is a plain reference and has to outlive the sequence.
			if (ExtraShards() > 0 && target)
				collector.Collect(itemImage->Owner(), nullptr, *target, nullptr, {}, callback);
		});
}

}  // namespace game
