/*
 * Schedules the game's own reminders, shows them when they are due, and registers this device with
 * the backend for its messages. Init clears what an earlier login left and then links the device
 * to the account; RemindWhileClosed hands the remaining reminders to the desktop. What is shown or
 * handed over passes the stored permission and is translated only then, so until that moment
 * titles and texts stay as they were scheduled.
 */
#include "game/account/services/CloudMessagingHandler.h"

#include "engine/base/Log.h"
#include "engine/base/StoredSettings.h"
#include "engine/services/LocalNotifications.h"
#include "engine/services/PushMessaging.h"
#include "engine/text/Localization.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/services/PlatformServices.h"
#include "rules/Protocol.h"

namespace game {
namespace {

constexpr const char* AllowedKey = "NotificationsAllowed";

// Works on its own copy, so the scheduled notification keeps the title by which it can be
// cancelled.
engine::Notification InThePlayersLanguage(engine::Notification notification) {
	auto& texts = engine::Localization::Get();
	notification.title = texts.Text("GameStrings", notification.title);
	notification.text = texts.Text("GameStrings", notification.text);
	return notification;
}

void Notify(const engine::Notification& notification) {
	const auto& notifier = PlatformServices::Current().notifier;
	if (notifier && CloudMessagingHandler::CheckIfNotificationEnabled())
		notifier->Show(InThePlayersLanguage(notification));
}

}  // namespace

void CloudMessagingHandler::Init() {
	engine::Log::Info("[CloudMessaging]::Initialize().");
	InitMobileNotifications();
	LinkToAccount();
}

void CloudMessagingHandler::InitMobileNotifications() {
	engine::Log::Info("[CloudMessaging]::InitMobileNotifications().");
	auto& notifications = engine::LocalNotifications::Current();
	notifications.CancelAll();
	// Without this, Notify would be added once more with every login and show a reminder
	// repeatedly.
	notifications.OnDue.Clear();
	notifications.OnDue.Add(Notify);
	if (const auto& notifier = PlatformServices::Current().notifier) notifier->ForgetKept();
	// Comes last, since listeners may schedule anew from here and CancelAll would wipe what they
	// add any earlier.
	Forgot();
}

void CloudMessagingHandler::SchudeleNotification(std::string title, std::string content, engine::Utc when) {
	engine::LocalNotifications::Current().Schedule({std::move(title), std::move(content), when});
}

void CloudMessagingHandler::CancelNotification(const std::string& title) {
	engine::LocalNotifications::Current().Cancel(title);
}

void CloudMessagingHandler::RemindWhileClosed() {
	if (!PlayFabLogin::LoggedInPlayer) return;  // what is left belongs to a deleted account
	const auto& notifier = PlatformServices::Current().notifier;
	std::vector<engine::Notification> left = engine::LocalNotifications::Current().Scheduled();
	if (!notifier || left.empty() || !CheckIfNotificationEnabled()) return;
	// The desktop shows these while the game isn't running to look up keys, so they leave as
	// finished texts.
	std::ranges::transform(left, left.begin(), InThePlayersLanguage);
	notifier->Keep(left);
}

// The backend's messages

engine::Task<> CloudMessagingHandler::LinkToAccount() {
	engine::Log::Info("[CloudMessaging] :: LinkToAccount");
	// GetToken uses push without looking, so this check must come before it.
	if (!PlayFabLogin::LoggedInPlayer || !PlatformServices::Current().push) co_return;
	engine::Log::Info("[CloudMessaging] :: Getting token");
	const std::string token = co_await GetToken();
	co_await RegisterPlayFabPush(token);
}

// A failed fetch is logged and ends as an empty token, which RegisterPlayFabPush refuses, so the
// caller needs no handling of its own.
engine::Task<std::string> CloudMessagingHandler::GetToken() {
	std::string token;
	try {
		token = co_await PlatformServices::Current().push->Token();
		engine::Log::Info("[CloudMessaging]::Fetched token");
	} catch (const std::exception& error) {
		engine::Log::Error("[CloudMessaging]::Failed to fetch token {}", error.what());
	}
	co_return token;
}

// Taken by value, because a coroutine may go on after the caller's text is gone.
engine::Task<> CloudMessagingHandler::RegisterPlayFabPush(std::string token) {
	if (token.empty()) {
		engine::Log::Error("[CloudMessaging]:: token is null");
		co_return;
	}
	const rules::protocol::RegisterForPush request{token, true, "Registed successfully"};
	try {
		co_await PlayFabBridge::AsyncPlayFabMethod(request);
		engine::Log::Info("[CloudMessaging]:: Push Registration Successful");
	} catch (const std::exception& error) {
		engine::Log::Error("[CloudMessaging]:: {}", error.what());
	}
}

// The player's permission

// A desktop asks nothing of its own: who presses the game's button has answered.
void CloudMessagingHandler::PromptForPush(const std::function<void(Permission)>& onComplete) {
	engine::StoredSettings::SetInt(AllowedKey, 1);
	if (onComplete) onComplete(Permission::Granted);
}

bool CloudMessagingHandler::CheckIfNotificationEnabled() {
	// Any stored number but 0 counts as allowed.
	return engine::StoredSettings::GetInt(AllowedKey) != 0;
}

}  // namespace game
