/*
 * Punches the icon's scale and, shortly after the start, enables its second picture, which
 * ReturnToNormal turns off again.
 */
#include "game/ui/map/MissionIconAnimation.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/Picture.h"

namespace game {

REGISTER_COMPONENT(MissionIconAnimation);

// The ring is the second picture of the icon.
engine::Picture* MissionIconAnimation::Image() const {
	const auto pictures = Owner().GetAllInChildren<engine::Picture>(true);
	return pictures.size() > 1 ? pictures[1] : nullptr;
}

void MissionIconAnimation::HighLightIcon() {
	// A call during the punch is ignored, so punches don't pile up; Finally clears the flag.
	if (std::exchange(playAnim, true)) return;
	engine::PunchScale(Owner(), punch, duration, _vibrate, _elastisty).With(curve).InRealTime().Finally([this] {
		playAnim = false;
	});
	// The tween changes nothing and serves as a timer for the ring.
	engine::Tween::Between(this, 0.f, 1.f, appearAfter, [](float) {}).InRealTime().Then([this] {
		if (engine::Picture* image = Image()) image->SetEnabled(true);
	});
}

void MissionIconAnimation::ReturnToNormal() {
	if (engine::Picture* image = Image()) image->SetEnabled(false);
}

}  // namespace game
