#include "game/services/CloudMessagingHandler.h"

#include "engine/base/StoredSettings.h"

namespace game {

constexpr const char* AllowedKey = "NotificationsAllowed";

// A desktop asks nothing of its own: who presses the game's button has answered.
void CloudMessagingHandler::PromptForPush(const std::function<void(Permission)>& onComplete) {
	engine::StoredSettings::SetInt(AllowedKey, 1);
	if (onComplete) onComplete(Permission::Granted);
}

bool CloudMessagingHandler::CheckIfNotificationEnabled() {
	return engine::StoredSettings::GetInt(AllowedKey) != 0;
}

}  // namespace game
