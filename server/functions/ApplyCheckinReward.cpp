#include "rules/DailyResults.h"
#include "rules/DataKeys.h"
#include "server/Call.h"
#include "server/Days.h"
#include "server/Earnings.h"
#include "server/Title.h"

namespace server {

namespace {

using Keys = rules::PlayerReadonlyDataKeys;

constexpr std::chrono::hours EventLasts{12};
constexpr std::chrono::hours BoosterLasts{5};
constexpr int Places = 4;
constexpr int MostClaims = 2;

std::vector<rules::ItemInstance> RunningBoosts(const Player& player) {
	std::vector<rules::ItemInstance> boosts;
	for (const auto& item : player.Items())
		if (item.ItemClass == "CheckInBooster") boosts.push_back(item);
	return boosts;
}

// The event that runs, or a new one once the last is over and its boosters have ended. The boosts are those of the
// inventory: only the rest is stored.
rules::CheckInData CurrentEvent(Call& call, Player& player) {
	const auto boosts = RunningBoosts(player);
	auto event = player.Record<rules::CheckInData>(Keys::CheckinData);
	if (!event || (boosts.empty() && Past(event->activationDay, call.now) + EventLasts <= call.now)) {
		event = rules::CheckInData{0, call.now, {}};
		player.SetRecord(Keys::CheckinData, *event);
	}
	event->boosts = boosts;
	return *event;
}

rules::CheckinRewardResult InitCheckinData(Call& call, const rules::RequestsBase&) {
	return {200, "", CurrentEvent(call, call.Caller())};
}
const CloudFunction initCheckinData{"InitCheckinData", InitCheckinData};

// The first place of an event is free, the second costs a skip-it or an advertisement.
rules::CheckinRewardResult ApplyCheckinReward(Call& call, const rules::CheckinRewardRequest& request) {
	Player& caller = call.Caller();
	auto event = CurrentEvent(call, caller);
	const int place = request.checkInRewardIndex;
	const std::string id = "CheckInBooster_" + std::to_string(place);
	if (place < 0 || place >= Places) return {404, "There is no such place", {}};
	if (caller.Owns(id)) return {409, "Checked in already", {}};
	if (event.numberOfCheckIns >= MostClaims) return {403, "No more places today", {}};
	if (event.numberOfCheckIns > 0 && request.claimType == static_cast<int>(rules::ClaimType::Normal))
		return {402, "Only the first place is free", {}};
	if (const auto refused = RefuseClaim(call, request.claimType)) return {402, *refused, {}};

	const int boost =
		rules::BoosterRangeValue::Of(call.title.Tables().checkIns, StudioOf(caller, call.now).teamLevel, place);
	caller.GiveBooster(*call.title.Item(id), static_cast<float>(boost), BoosterLasts);
	++event.numberOfCheckIns;
	event.boosts.clear();
	caller.SetRecord(Keys::CheckinData, event);
	event.boosts = RunningBoosts(caller);
	return {200, "", event};
}
const CloudFunction applyCheckinReward{"ApplyCheckinReward", ApplyCheckinReward};

}  // namespace

}  // namespace server
