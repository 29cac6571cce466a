/*
 * Moves a light across its row with an endlessly repeated tween, which Show restarts and the
 * component's disabling kills.
 */
#include "game/career/board/LeaderboardGlowAnimation.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(LeaderboardGlowAnimation);

void LeaderboardGlowAnimation::Show(float delay) {
	Owner().SetActive(true);
	slideSequence.Kill();
	const auto slide = [this](float part) {
		const float width = engine::RectTransform::Of(Owner())->Size().x;
		const float light = glowVisual->Size().x;
		// With a row of 300 and a light of 50, x runs from -50 to 350: the light's own width is
		// added at either end.
		glowVisual->SetAnchoredPosition({-light + part * (width + 2 * light), 0});
	};
	slide(0);
	engine::Sequence sweeps(this);
	sweeps.Append(engine::Tween::Between(this, 0.f, 1.f, animationDuration, slide).With(engine::Ease::InOutSine))
		.Wait(delayBetweenCycles - delay);
	sweeps.After(delay).Repeat(engine::Tween::Endless);
	slideSequence = sweeps;
}

void LeaderboardGlowAnimation::Hide() {
	Owner().SetActive(false);
}

}  // namespace game
