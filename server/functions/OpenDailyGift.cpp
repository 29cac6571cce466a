/*
 * Draws one of the gifts that the caller hasn't had yet, notes it as claimed and hands it over as
 * a loot box, gems or energy. The answer's single entry names the kind and holds its content or
 * amount. Both refusals come before anything is noted.
 */
#include "rules/Daily.h"
#include "rules/DataKeys.h"
#include "rules/StoreResults.h"
#include "server/Call.h"
#include "server/Days.h"
#include "server/Earnings.h"
#include "server/LootBoxes.h"
#include "server/Title.h"

namespace server {

namespace {

// Three gifts a day, each of another kind. They are remembered by their row in the store of gifts.
rules::DailyGiftResult OpenDailyGift(Call& call, const rules::ClaimRequest& request) {
	Player& caller = call.Caller();
	BeginDay(caller, call.now, call.title);
	// value() throws without a record, so this relies on BeginDay above.
	auto gifts = caller.Record<rules::DailyGiftData>(rules::PlayerReadonlyDataKeys::DailyGiftData).value();
	std::vector<const rules::StoreItem*> left;
	for (const auto& row : *call.title.Store("VTE_DailyGift"))
		if (std::ranges::find(gifts.claimedGifts, row.ItemId) == gifts.claimedGifts.end()) left.push_back(&row);
	if (left.empty()) return {409, "No gifts left; come back tomorrow", {}};
	// Only asked when a gift is left, so that no claim is made for nothing.
	if (const auto refused = RefuseClaim(call, request.claimType)) return {402, *refused, {}};

	// Each gift left is one number: with two of them, the draw is from 0 to 1. The list can't be
	// empty here, so the upper end is never below 0.
	const auto& gift = *left[static_cast<std::size_t>(call.Draw(0, static_cast<int>(left.size()) - 1))];
	gifts.claimedGifts.push_back(gift.ItemId);
	gifts.claimedDate = call.now;
	caller.SetRecord(rules::PlayerReadonlyDataKeys::DailyGiftData, gifts);

	if (gift.ItemId == engine::EnumName(rules::Tier::Common))
		return {200,
				"",
				{{"LootBox", engine::ToJsonText(OpenLootBox(call, caller, rules::Tier::Common), {.enumNames = true})}}};
	// Any row that is neither the box nor this one pays out as energy, a newly added row included.
	const bool gems = gift.ItemId == "vte_dailygift_gem";
	caller.Grant(gems ? rules::Currency::Gems : rules::Currency::Energy, Title::Worth(gift));
	return {200, "", {{gems ? "Gem" : "Energy", std::to_string(Title::Worth(gift))}}};
}
const CloudFunction openDailyGift{"OpenDailyGift", OpenDailyGift};

}  // namespace

}  // namespace server
