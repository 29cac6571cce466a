/*
 * Counts a number of seconds down on screen and raises OnTimerFinished when they are used up.
 * Visibility follows the pause flag: a halted timer is also hidden.
 */
#include "game/missions/screens/MissionTimer.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "game/player/controls/Controls.h"

namespace game {

REGISTER_COMPONENT(MissionTimer);

void MissionTimer::TriggerMissionTime(float seconds) {
	timer = seconds;
	PauseTimer(false);
}

void MissionTimer::SetTimer(float seconds) {
	timer = seconds;
	Show();
}

void MissionTimer::PauseTimer(bool isPaused) {
	_pauseTimer = isPaused;
	Show();
}

void MissionTimer::ResetMissionTime() {
	timer = 0;
	PauseTimer(true);
}

void MissionTimer::Show() {
	_missionTimerVisuals->SetActive(!_pauseTimer);
	missionTimeText->SetText(GetMissionTime());
}

void MissionTimer::Frame() {
	const bool away = Controls::Current().Steers() == Controls::Seat::Away;  // with friends
	if (_pauseTimer || away) return;
	// Held at zero, so a long frame can't leave a negative time to show.
	timer = std::max(0.f, timer - engine::Clock::Delta());
	missionTimeText->SetText(GetMissionTime());
	if (timer > 0) return;
	// Halted before the event is raised, so a listener may start the timer again without having it
	// stopped afterwards.
	PauseTimer(true);
	OnTimerFinished();
}

std::string MissionTimer::GetMissionTime() const {
	// Fractions are cut off: 125.9 becomes 125 and reads 02:05.
	const int seconds = static_cast<int>(timer);
	return fmt::format("{:02}:{:02}", seconds / 60, seconds % 60);
}

}  // namespace game
