/*
 * Subscribes to the Button on the same object and has UIManager pause the game at each click.
 */
#include "game/ui/widgets/SettingsButton.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "game/ui/UIManager.h"

namespace game {

REGISTER_COMPONENT(SettingsButton);

void SettingsButton::Started() {
	Get<engine::Button>()->OnClick.Add(this, &SettingsButton::OpenSettingsPanel);
}

void SettingsButton::OpenSettingsPanel() {
	UIManager::Instance->PauseGame();
}

}  // namespace game
