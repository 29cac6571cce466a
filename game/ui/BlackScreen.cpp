/*
 * Turns a requested fade into alpha steps on one picture; each step also decides whether taps are
 * blocked and whether onlookers count as covered.
 */
#include "game/ui/BlackScreen.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Picture.h"

namespace game {

REGISTER_COMPONENT(BlackScreen);

void BlackScreen::FadeIn(float fadeDuration) {
	Fade(0, 1, fadeDuration);
}

void BlackScreen::FadeOut(float fadeDuration) {
	Fade(1, 0, fadeDuration);
}

void BlackScreen::Fade(float from, float to, float seconds) {
	// An earlier fade would otherwise go on writing its own alpha against the new one.
	fade_.Kill();
	// With 0 seconds the end value is set at once and no tween starts.
	Show(seconds > 0 ? from : to);
	if (seconds <= 0) return;
	fade_ = engine::Tween::Between(_blackScreen.Get(), from, to, seconds, [this](float alpha) { Show(alpha); })
				.With(engine::Ease::Linear)
				.InRealTime();
}

void BlackScreen::Show(float alpha) {
	const bool covers = alpha >= 1;
	_blackScreen->SetAlpha(alpha);
	shield->SetActive(covers);
	engine::Onlookers::SetCovered(covers);
}

}  // namespace game
