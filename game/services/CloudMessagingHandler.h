#pragma once

#include <functional>

namespace game {

// Messages that reach the player outside the game. None are shown before the player allows it.
class CloudMessagingHandler {
public:
	enum class Permission { Pending, Granted, Denied };

	static void PromptForPush(const std::function<void(Permission)>& onComplete);
	static bool CheckIfNotificationEnabled();
};

}  // namespace game
