/*
 * Writes events as lines of JSON to the end of a local file. The LogEvent overloads and the
 * methods for special events bring their data into one object of parameters, Name puts the prefix
 * before the event's name, and Send adds the time and writes the line. Nothing is kept in memory
 * between calls, and a failure to make room or to write is not reported to the caller.
 */
#include "game/services/FirebaseAnalyticsClient.h"

#include <fstream>

#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "game/core/GameManager.h"

namespace game {

void FirebaseAnalyticsClient::LogEvent(std::string_view eventName, bool usePrefix) {
	Send(Name(eventName, usePrefix), engine::Json::object());
}

void FirebaseAnalyticsClient::LogEvent(EventName eventName, const engine::Json& eventData, bool usePrefix) {
	engine::Json parameters = engine::Json::object();
	// Booleans become 1 or 0, so {"open": true} is written as {"open": 1}; null, lists and objects
	// become their JSON text.
	for (const auto& [key, value] : eventData.items()) {
		if (value.is_boolean())
			parameters[key] = value.get<bool>() ? 1 : 0;
		else if (value.is_number() || value.is_string())
			parameters[key] = value;
		else
			parameters[key] = engine::JsonText(value);
	}
	Send(Name(engine::EnumName(eventName), usePrefix), parameters);
}

void FirebaseAnalyticsClient::LogEvent(std::string_view eventName, std::string_view param, std::string_view value,
									   bool usePrefix) {
	Send(Name(eventName, usePrefix), {{std::string(param), std::string(value)}});
}

void FirebaseAnalyticsClient::LogUserEvent(std::string_view eventName, bool usePrefix) {
	const std::string code = GameManager::Instance ? GameManager::Instance->PlayerData.shortCodeId : "";
	LogEvent(eventName, "user_id", code, usePrefix);
}

void FirebaseAnalyticsClient::LogCurrencyEvent(CurrencyCode currency, float amount, std::string_view reason,
											   bool usePrefix) {
	// The order must follow the numbers of CurrencyCode: 0 picks Gem_Balance, 3 picks
	// Fans_Balance. Other numbers are dropped, a negative one too, as the cast turns it into a
	// huge std::size_t.
	constexpr std::array Balances{EventName::Gem_Balance, EventName::Gold_Balance, EventName::Skip_Its_Balance,
								  EventName::Fans_Balance};
	const auto code = static_cast<std::size_t>(currency);
	if (code >= Balances.size()) return;
	LogEvent(Balances[code], {{"Amount", amount}, {"Reason", std::string(reason)}}, usePrefix);
}

void FirebaseAnalyticsClient::LogAdEvent() {
	LogEvent("Ad_Impression", false);
}

void FirebaseAnalyticsClient::LogScreenView(std::string_view screenName) {
	if (!screenName.empty()) LogEvent("screen_view", "screen_name", screenName, false);
}

std::string FirebaseAnalyticsClient::Name(std::string_view eventName, bool usePrefix) {
	return std::string(usePrefix ? EVENTS_PREFIX : "").append(eventName);
}

void FirebaseAnalyticsClient::Send(const std::string& name, const engine::Json& parameters) {
	constexpr std::uintmax_t Most = 5'000'000;  // bytes; then the file makes room for a new one
	const auto file = engine::Files::DataFolder() / "analytics.jsonl";
	std::error_code error;
	std::filesystem::create_directories(file.parent_path(), error);
	// A missing file sets error, so nothing is renamed on the first event. A file of exactly
	// 5,000,000 bytes stays; a larger one takes the place of the earlier analytics.old.jsonl.
	if (const auto size = std::filesystem::file_size(file, error); !error && size > Most)
		std::filesystem::rename(file, engine::Files::DataFolder() / "analytics.old.jsonl", error);
	const engine::Json line{
		{"event", name}, {"time", engine::ToIso(engine::Clock::UtcNow())}, {"parameters", parameters}};
	std::ofstream(file, std::ios::app) << engine::JsonText(line) << '\n';
}

}  // namespace game
