/*
 * Shows or hides the timer's background and keeps canShowTimer in step with it, which is what
 * IsShown answers; the text can be set in either state.
 */
#include "game/economy/counters/EnergyTimerUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Label.h"

namespace game {

REGISTER_COMPONENT(EnergyTimerUI);

void EnergyTimerUI::InitTimer(bool isFull) {
	isFull ? HideTimer() : ShowTimer();
}

void EnergyTimerUI::ShowTimer() {
	canShowTimer = true;
	_background->SetActive(true);
}

void EnergyTimerUI::HideTimer() {
	canShowTimer = false;
	_background->SetActive(false);
}

void EnergyTimerUI::SetText(const std::string& time) {
	_missionTimer->SetText(time);
}

}  // namespace game
