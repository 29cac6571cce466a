#pragma once

#include <functional>
#include <string>

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "engine/base/Task.h"

namespace game {

// Messages that reach the player outside the game: reminders of the game's own, and what the backend sends. None are
// shown before the player allows it.
class CloudMessagingHandler {
public:
	enum class Permission { Pending, Granted, Denied };

	// With every login. Forgets all reminders; whoever wants to remind the player says so again afterwards.
	static void Init();
	static inline engine::Event<> Forgot;
	// In place of an earlier one with this title. Both are texts of the game or keys of such.
	static void SchudeleNotification(std::string title, std::string content, engine::Utc when);
	static void CancelNotification(const std::string& title);
	// The game ends now: what is left to be said is the desktop's to say, until the next login.
	static void RemindWhileClosed();

	static void PromptForPush(const std::function<void(Permission)>& onComplete);
	static bool CheckIfNotificationEnabled();

	// Where the backend can reach this device; empty when that can't be told.
	static engine::Task<std::string> GetToken();

private:
	static void InitMobileNotifications();
	static engine::Task<> LinkToAccount();
	static engine::Task<> RegisterPlayFabPush(std::string token);
};

}  // namespace game
