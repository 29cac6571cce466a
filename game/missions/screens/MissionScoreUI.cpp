/*
 * Eases the slider towards the share of time left: a frame of 0.02 seconds closes a tenth of the
 * gap, and one of 0.2 or more all of it.
 */
#include "game/missions/screens/MissionScoreUI.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Slider.h"
#include "game/missions/screens/MissionScoreTimer.h"

namespace game {

REGISTER_COMPONENT(MissionScoreUI);

void MissionScoreUI::Frame() {
	const MissionScoreTimer* time = MissionScoreTimer::OfTheCard();
	if (!time || time->FullTime() <= 0) return;
	const float part = std::min(1.f, engine::Clock::Delta() * 5);
	_slider->SetValue(glm::mix(_slider->Value(), time->GetTime() / time->FullTime(), part));
}

}  // namespace game
