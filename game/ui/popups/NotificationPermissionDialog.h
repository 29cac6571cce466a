#pragma once

#include "engine/scene/Component.h"
#include "game/account/services/CloudMessagingHandler.h"

namespace game {

// Asks whether the game may send notifications, and stays until it may or the player closes it.
class NotificationPermissionDialog : public engine::Component {
public:
	void CallAllowNotification();
	void CheckIfShouldClose(CloudMessagingHandler::Permission status);
	void CloseMenu();
	BOOST_DESCRIBE_CLASS(NotificationPermissionDialog, (engine::Component), (CallAllowNotification, CloseMenu), (), ())
};

}  // namespace game
