/*
 * Turns what happens in the game into named events with flat parameters and passes them to the
 * analytics service in PlatformServices. The event methods all end in Send, while properties go
 * their own way through SetUserProperty. Both look for the service at every call and drop the data
 * when there is none, which is the state Begin brings about if preparing fails.
 */
#include "game/account/services/FirebaseAnalyticsClient.h"

#include "engine/base/Log.h"
#include "engine/services/Analytics.h"
#include "engine/text/Localization.h"
#include "game/account/line/DataContainer.h"
#include "game/account/services/PlatformServices.h"

namespace game {

void FirebaseAnalyticsClient::Begin() {
	// A reference to the owner's pointer, so that the reset below also empties what Send and
	// SetUserProperty look at.
	auto& analytics = PlatformServices::Current().analytics;
	if (!analytics) return;
	if (analytics->Prepare()) return engine::Log::Info("What happens is noted");
	engine::Log::Error("Could not resolve dependencies");
	analytics.reset();
}

void FirebaseAnalyticsClient::LogEvent(std::string_view eventName, bool usePrefix) {
	Send(Name(eventName, usePrefix), engine::Json::object());
}

void FirebaseAnalyticsClient::LogEvent(EventName eventName, const engine::Json& eventData, bool usePrefix) {
	engine::Json parameters = engine::Json::object();
	// Flattens the values: true becomes 1, 3 and "won" stay as they are, and a list, a nested
	// object or null becomes its JSON text.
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
	LogEvent(eventName, "user_id", DataContainer::shortCodeId, usePrefix);
}

void FirebaseAnalyticsClient::LogCurrencyEvent(CurrencyCode currency, float amount, std::string_view reason,
											   bool usePrefix) {
	// The order must follow the numbers of CurrencyCode, which serve as the index: 1 picks
	// Gold_Balance. Codes from 4 on have no balance event and are left out, and so would a
	// negative one be, as it turns into a huge std::size_t.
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

void FirebaseAnalyticsClient::LogButtonClick(std::string_view buttonId) {
	if (!buttonId.empty()) LogEvent("button_click", "button_id", buttonId, false);
}

void FirebaseAnalyticsClient::SetUserProperty(UserProp userProp, bool usePrefix) {
	std::string value;
	switch (userProp) {
		case UserProp::user_id: value = DataContainer::shortCodeId; break;
		case UserProp::gold_amount: value = std::to_string(DataContainer::money); break;
		case UserProp::gems_amount: value = std::to_string(DataContainer::gems); break;
		case UserProp::language: value = engine::Localization::Get().Selected().name; break;
		// Registration date and the three VIP properties end here, before the service is asked, so
		// no empty value is sent.
		default: return;
	}
	// With the prefix gold_amount goes out as "prop_gold_amount".
	const std::string name((usePrefix ? PROPS_PREFIX : "") + std::string(engine::EnumName(userProp)));
	if (const auto& analytics = PlatformServices::Current().analytics) analytics->SetUserProperty(name, value);
}

std::string FirebaseAnalyticsClient::Name(std::string_view eventName, bool usePrefix) {
	return std::string(usePrefix ? EVENTS_PREFIX : "").append(eventName);
}

void FirebaseAnalyticsClient::Send(const std::string& name, const engine::Json& parameters) {
	if (const auto& analytics = PlatformServices::Current().analytics) analytics->Log(name, parameters);
}

}  // namespace game
