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
	fade_.Kill();
	_blackScreen->SetAlpha(from);
	fade_ = engine::Tween::Between(_blackScreen.Get(), from, to, seconds,
								   [image = _blackScreen.Get()](float alpha) { image->SetAlpha(alpha); })
				.With(engine::Ease::Linear)
				.InRealTime();
}

}  // namespace game
