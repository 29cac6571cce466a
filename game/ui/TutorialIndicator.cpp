/*
 * Places a hand beside a screen point and lets it sway there until it is paused or disabled.
 * SetPosition comes first, since AnimateIndicator takes the hand's current place as its start.
 */
#include "game/ui/TutorialIndicator.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(TutorialIndicator);

TutorialIndicator& TutorialIndicator::SetPosition(const glm::vec2& targetPosition) {
	// The old tween must end first, or it would pull the hand back. Pausing also hides the hand,
	// hence SetActive(true) below.
	PauseAnimation();
	indicatorRect->SetScreenPosition(targetPosition + glm::vec2(50, -40));
	indicatorRect->Owner().SetActive(true);
	return *this;
}

void TutorialIndicator::AnimateIndicator() {
	engine::RectTransform* hand = indicatorRect;
	const glm::vec2 from = hand->ScreenPosition();
	activeTween = engine::Tween::Between(hand, from, from + glm::vec2(10, -20), 1, [hand](const glm::vec2& place) {
					  hand->SetScreenPosition(place);
				  }).Repeat(engine::Tween::Endless, engine::Loop::Yoyo);
}

void TutorialIndicator::PauseAnimation() {
	activeTween.Kill();
	if (indicatorRect) indicatorRect->Owner().SetActive(false);
}

}  // namespace game
