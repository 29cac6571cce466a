#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Curve.h"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace game {

// One reward of those that the player may double.
class CurrencyInfo : public engine::Component {
public:
	void SetReward(std::string_view sprite, int value);
	// Slides in.
	void Animate();
	// Counts up to twice the value.
	void ShowDoubleRewardsAnimation();

private:
	void SetTextAmount(int amount);

	engine::Ref<engine::Picture> Image;
	engine::Ref<engine::Label> valueText;
	engine::Ref<engine::Object> arrowImage;
	float slideDuration = 0.35f;  // seconds, as all of these
	engine::Curve slideCurve = engine::Ease::OutBack;
	float textIncreaseDuration = 0.7f;
	float scaleDuration = 0.3f;
	float targetScale = 1.25f;
	float arrowFadeDuration = 0.7f;
	float yOffset = 40;  // that the arrow rises
	int currentValue = 0;
	BOOST_DESCRIBE_CLASS(CurrencyInfo, (engine::Component), (), (),
						 (Image, valueText, arrowImage, slideDuration, slideCurve, textIncreaseDuration, scaleDuration,
						  targetScale, arrowFadeDuration, yOffset))
};

}  // namespace game
