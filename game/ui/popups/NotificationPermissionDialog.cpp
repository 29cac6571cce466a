/*
 * Prompts for push notifications and destroys its own object once they are granted; after any
 * other answer it stays open.
 */
#include "game/ui/popups/NotificationPermissionDialog.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(NotificationPermissionDialog);

void NotificationPermissionDialog::CallAllowNotification() {
	// The answer may come after the dialog has closed; the Ref is null by then.
	CloudMessagingHandler::PromptForPush([self = engine::Ref(this)](CloudMessagingHandler::Permission status) {
		if (self) self->CheckIfShouldClose(status);
	});
}

void NotificationPermissionDialog::CheckIfShouldClose(CloudMessagingHandler::Permission status) {
	if (status == CloudMessagingHandler::Permission::Granted) CloseMenu();
}

void NotificationPermissionDialog::CloseMenu() {
	Owner().Destroy();
}

}  // namespace game
