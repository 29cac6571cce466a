#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "engine/tween/Curve.h"
#include "game/account/store/LootBoxItemData.h"

namespace engine {
class Label;
class LocalizedText;
class Picture;
class Slider;
}  // namespace engine

namespace game {

class CurrenciesCollector;

// One item that came out of a box: its shards fill up, and those beyond its need fly away.
class LootBoxItem : public engine::Component {
public:
	void SetData(const LootBoxItemData& item);
	// The callback is for the first shard that arrives; without extra shards none flies.
	void Animate(CurrenciesCollector& collector, engine::Object& target, std::function<void()> callback);
	int ExtraShards() const { return data_.ExtraShards(); }

private:
	void SetShardsText(int shards);
	void SetRarity();

	engine::Ref<engine::Picture> itemImage;
	engine::Ref<engine::Picture> rarityImage;
	engine::Ref<engine::LocalizedText> nameText;
	engine::Ref<engine::Label> shardsText;
	engine::Ref<engine::Label> addedText;
	engine::Ref<engine::Slider> slider;
	engine::Ref<engine::Object> ownedMark;
	float slideDuration = 0.3f;       // seconds
	float sliderFillDuration = 0.5f;  // seconds
	engine::Curve slideCurve = engine::Ease::OutBack;
	LootBoxItemData data_;
	BOOST_DESCRIBE_CLASS(LootBoxItem, (engine::Component), (), (),
						 (itemImage, rarityImage, nameText, shardsText, addedText, slider, ownedMark, slideDuration,
						  sliderFillDuration, slideCurve))
};

}  // namespace game
