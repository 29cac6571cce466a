#pragma once

#include <string>
#include <string_view>

#include "engine/base/Json.h"
#include "game/core/kinds/CurrencyCode.h"
#include "game/core/kinds/EventName.h"

namespace game {

// Names what happens in the game, for those who look at it later. With usePrefix "KX_" stands before an event's name
// and "prop_" before that of a property.
class FirebaseAnalyticsClient {
public:
	// Before anything is noted. Where that can't be, nothing is from then on.
	static void Begin();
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
	static void LogButtonClick(std::string_view buttonId);

	enum class UserProp {
		user_id,
		registration_date,
		gold_amount,
		is_vip,
		vip_until,
		vip_remaining,
		language,
		gems_amount
	};
	// To what holds just now; for some there is nothing to tell.
	static void SetUserProperty(UserProp userProp, bool usePrefix);

private:
	static constexpr const char* EVENTS_PREFIX = "KX_";
	static constexpr const char* PROPS_PREFIX = "prop_";
	static std::string Name(std::string_view eventName, bool usePrefix);
	static void Send(const std::string& name, const engine::Json& parameters);
};

BOOST_DESCRIBE_ENUM(FirebaseAnalyticsClient::UserProp, user_id, registration_date, gold_amount, is_vip, vip_until,
					vip_remaining, language, gems_amount)

}  // namespace game
