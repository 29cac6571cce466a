#pragma once

#include <string>
#include <string_view>

#include "engine/base/Json.h"
#include "game/services/CurrencyCode.h"
#include "game/services/EventName.h"

namespace game {

// Notes what happens in the game for those who look at it later: a line of JSON for each event, in "analytics.jsonl"
// of the data folder. With usePrefix "KX_" stands before the name.
class FirebaseAnalyticsClient {
public:
	static void LogEvent(std::string_view eventName, bool usePrefix);
	// The data is an object; its entries keep their order, and whatever is no number becomes a text.
	static void LogEvent(EventName eventName, const engine::Json& eventData, bool usePrefix);
	static void LogEvent(std::string_view eventName, std::string_view param, std::string_view value, bool usePrefix);
	// With the player's short code.
	static void LogUserEvent(std::string_view eventName, bool usePrefix);
	// Spent amounts are negative.
	static void LogCurrencyEvent(CurrencyCode currency, float amount, std::string_view reason, bool usePrefix);
	static void LogAdEvent();
	static void LogScreenView(std::string_view screenName);

private:
	static constexpr const char* EVENTS_PREFIX = "KX_";
	static std::string Name(std::string_view eventName, bool usePrefix);
	static void Send(const std::string& name, const engine::Json& parameters);
};

}  // namespace game
