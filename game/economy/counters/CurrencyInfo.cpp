/*
 * Shows one reward as a picture with an amount and animates it. SetReward has to come first: it
 * stores the value that the doubling starts from and scales the object to nothing, so that it
 * stays unseen until Animate lets it grow.
 */
#include "game/economy/counters/CurrencyInfo.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/InterfaceTweens.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "game/core/StringUtilities.h"
#include "game/economy/rewards/RewardPicture.h"

namespace game {

REGISTER_COMPONENT(CurrencyInfo);

void CurrencyInfo::SetReward(std::string_view sprite, int value) {
	currentValue = value;
	RewardPicture::Show(*Image, sprite);
	SetTextAmount(value);
	arrowImage->SetActive(false);
	Owner().SetLocalScale(glm::vec3(0));
}

void CurrencyInfo::SetTextAmount(int amount) {
	valueText->SetText(StringUtilities::Grouped(amount));
}

void CurrencyInfo::Animate() {
	ScaleTo(Owner(), 1, slideDuration).With(slideCurve);
}

void CurrencyInfo::ShowDoubleRewardsAnimation() {
	const auto from = static_cast<float>(currentValue);
	// Counts from the amount to its double, 250 to 500 for instance, and cuts the steps between to
	// whole numbers. Only the text changes, currentValue stays at 250.
	engine::Tween::Between(this, from, from * 2, textIncreaseDuration,
						   [this](float amount) { SetTextAmount(static_cast<int>(amount)); });
	arrowImage->SetActive(true);
	auto& arrow = *engine::RectTransform::Of(*arrowImage);
	MoveTo(arrow, arrow.AnchoredPosition() + glm::vec2(0, yOffset), arrowFadeDuration).Then([this] {
		arrowImage->SetActive(false);
	});
	// Waits as long as the count takes, so the number grows in size once it has reached its final
	// amount.
	ScaleTo(valueText->Owner(), targetScale, scaleDuration).After(textIncreaseDuration);
}

}  // namespace game
