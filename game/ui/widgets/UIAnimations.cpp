/*
 * Answers a setting that goes on with a punch of scale and a colour tween on the picture.
 */
#include "game/ui/widgets/UIAnimations.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/InterfaceTweens.h"
#include "engine/ui/Picture.h"

namespace game {

REGISTER_COMPONENT(UIAnimations);

void UIAnimations::SettingsToggle(bool isOn) {
	if (!isOn) return;
	// The old punch ends before the scale returns to one, so punches don't add up.
	lastTweener.Kill();
	_image->Owner().SetLocalScale(glm::vec3(1));
	lastTweener = PunchScale(_image->Owner(), punch, duration, _vibrate, _elastisty);
	ColourTo(*_image, _transitionColor, _tranistionDuration);
}

}  // namespace game
