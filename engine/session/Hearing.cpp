/*
 * Limits what players can make this machine do: Read checks the raw text before parsing it, and
 * Grant gives out costly wishes from a budget that refills with time.
 */
#include "engine/session/Hearing.h"

#include "engine/base/Clock.h"
#include "engine/base/JsonBounds.h"
#include "engine/base/Log.h"

namespace engine {

namespace {

constexpr JsonBounds Bounds{.deepest = 10, .mostMembers = 100};
constexpr double LargestNumber = 1e9;
constexpr double WishesAtOnce = 60;  // as many as whoever comes into a race finds lying there
constexpr double SecondsAWish = 0.1;

bool IsSound(const Json& json) {
	if (json.is_number()) return std::abs(json.get<double>()) <= LargestNumber;
	return !json.is_structured() || std::ranges::all_of(json, IsSound);
}

}  // namespace

std::optional<Json> Hearing::Read(int player, const std::string& text) {
	if (text.size() > LongestMessage || !Bounds.Hold(text)) return Refuse(player, "it is too much"), std::nullopt;
	Json message = Json::parse(text, nullptr, false);
	if (!message.is_object() || !IsSound(message)) return Refuse(player, "it can't be read"), std::nullopt;
	return message;
}

void Hearing::Refuse(int player, std::string_view why) {
	if (!std::exchange(players_[player].refused, true))
		Log::Warning("Player {} isn't listened to: {}", player, why.substr(0, 200));
}

bool Hearing::Grant(int player, int wishes) {
	const double now = Clock::RealNow();
	double& whole = players_[player].whole;
	// Each wish moves whole a tenth of a second on, and it may lie 6 seconds ahead at most. At 100
	// with nothing owed, 20 wishes move it to 102; what would pass 106 is refused and leaves it as
	// it was.
	const double then = std::max(whole, now) + wishes * SecondsAWish;
	if (then > now + WishesAtOnce * SecondsAWish) return Refuse(player, "they want too much"), false;
	whole = then;
	return true;
}

}  // namespace engine
