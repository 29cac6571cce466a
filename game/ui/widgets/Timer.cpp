/*
 * Adds up frame time and writes the rounded sum as two pairs of digits.
 */
#include "game/ui/widgets/Timer.h"

#include <cmath>

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"

namespace game {

REGISTER_COMPONENT(Timer);

void Timer::Frame() {
	timerValue += engine::Clock::Delta();
	const int number = static_cast<int>(std::round(timerValue));
	// Split by hundreds, not by minutes: 75.4 shows 00:75 and 130 shows 01:30.
	_timerText->SetText(fmt::format("{:02}:{:02}", number / 100, number % 100));
}

}  // namespace game
