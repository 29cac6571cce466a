/*
 * Passes a pick in the controls drop-down on to UIManager, and shows the stored choice again each
 * time the menu is enabled. Leaving switches the menu's object off before CloseMenu is raised.
 */
#include "game/ui/widgets/PauseMenu.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/DropDown.h"
#include "game/account/profile/GameManager.h"
#include "game/ui/UIManager.h"

namespace game {

REGISTER_COMPONENT(PauseMenu);

void PauseMenu::Created() {
	_controlsType->OnChanged.Add(this, &PauseMenu::ChangeControllerType);
}

void PauseMenu::Enabled() {
	// Without notifying, so that showing the stored choice doesn't run ChangeControllerType.
	_controlsType->SetWithoutNotify(GameManager::Instance->gameplaySettings.CarControlId);
}

void PauseMenu::LoadMainMenu() {
	GameManager::Instance->GoToMainMenu();
}

void PauseMenu::ExitMenu() {
	Owner().SetActive(false);
	CloseMenu();
}

void PauseMenu::ChangeControllerType(int id) {
	UIManager::Instance->ChangeCarControlUI(id);
}

}  // namespace game
