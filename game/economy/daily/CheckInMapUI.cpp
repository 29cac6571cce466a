/*
 * Shows what a booster gives and counts down the time it has left. Init sets both, and Frame
 * touches the texts only when a whole second has passed.
 */
#include "game/economy/daily/CheckInMapUI.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"

namespace game {

REGISTER_COMPONENT(CheckInMapUI);

void CheckInMapUI::Init(engine::Utc endDate, int boost) {
	endDate_ = endDate;
	boost_ = boost;
	// Seconds never go below 0, so -1 makes the next Frame draw in any case.
	shown_ = -1;
	top->SetActive(true);
	boostText->Owner().SetActive(boost != 0);
	if (boost != 0) boostText->SetVariable("BP", boost);
}

void CheckInMapUI::Frame() {
	const auto left = std::chrono::duration_cast<std::chrono::seconds>(endDate_ - engine::Clock::UtcNow()).count();
	const int64_t seconds = std::max<int64_t>(left, 0);
	if (std::exchange(shown_, seconds) == seconds) return;
	top->SetActive(seconds > 0 || boost_ != 0);  // with nothing to tell it would be an empty frame
	timer->Owner().SetActive(seconds > 0);
	// 3725 seconds become 01:02:05.
	timer->SetText(fmt::format("{:02}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60));
}

}  // namespace game
