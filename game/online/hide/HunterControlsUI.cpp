/*
 * Shows the stamina bar and the run button only while this machine's player has a hunter, asking
 * anew each frame because characters come and go with the rounds.
 */
#include "game/online/hide/HunterControlsUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Slider.h"
#include "game/online/hide/HunterController.h"
#include "game/online/hide/PlayerController.h"

namespace game {

REGISTER_COMPONENT(HunterControlsUI);

void HunterControlsUI::Frame() {
	const PropHunt::HunterController* hunter = PropHunt::HunterController::Own();
	staminaBar->Owner().SetActive(hunter);
	runButton->SetActive(hunter);
	if (hunter) staminaBar->SetPart(hunter->Get<PlayerController>()->StaminaRatio());
}

}  // namespace game
