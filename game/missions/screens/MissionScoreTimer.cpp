/*
 * Drains the time of a task played for points and raises OnTimerFinished at zero.
 * SetScoreTimerValues fills it, StartTimer sets it going, and ReplinishTime gives time back after
 * a success.
 */
#include "game/missions/screens/MissionScoreTimer.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "game/player/controls/Controls.h"

namespace game {

REGISTER_COMPONENT(MissionScoreTimer);

void MissionScoreTimer::SetScoreTimerValues(const ScoreTimerData& values) {
	values_ = values;
	timer = values.timerThreshold;
	_timerDecrease = values.timerDecrease;
	isMissionStarted = false;
}

void MissionScoreTimer::Frame() {
	if (!isMissionStarted || Controls::Current().Steers() == Controls::Seat::Away) return;
	if (_cooldown > 0) {
		_cooldown -= engine::Clock::Delta();
		return;
	}
	timer = std::max(0.f, timer - engine::Clock::Delta() / _timerDecrease);
	if (timer > 0) return;
	// Cleared before the event, so that a handler may start the timer again.
	isMissionStarted = false;
	OnTimerFinished();
}

void MissionScoreTimer::ReplinishTime() {
	timer += values_.timerReplinish;
	// With the defaults, a success at 8 seconds makes 11, so _timerDecrease falls from 1 to 0.9
	// and the time is capped at 10. The inner min keeps a rate already below the limit from being
	// raised to it.
	if (timer >= values_.timerThreshold)
		_timerDecrease = std::max(_timerDecrease - values_.timerDecreaseAmount,
								  std::min(_timerDecrease, values_.timerMaxDecreaseAmount));
	timer = std::min(timer, values_.timerThreshold);
	_cooldown = Grace;
}

void MissionScoreTimer::ResetMissionTime() {
	timer = 0;
	isMissionStarted = false;
}

std::string MissionScoreTimer::GetMissionTime() const {
	return std::to_string(static_cast<int>(timer) % 60);
}

}  // namespace game
