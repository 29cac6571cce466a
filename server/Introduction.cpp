/*
 * Reads and writes the introduction's record among the player's records, and answers questions
 * from the phase the game told and from the catalogue.
 */
#include "server/Introduction.h"

#include "rules/DataKeys.h"
#include "rules/IntroductionOrder.h"
#include "server/Player.h"

namespace server {

namespace {

constexpr const char* IntroductionKey = "Introduction";

}  // namespace

Introduction Introduction::Of(const Player& player) {
	auto introduction = player.Record<Introduction>(IntroductionKey).value_or(Introduction{});
	// Accounts from before there was a record.
	introduction.ended |= player.Told<int>(rules::PlayerDataKeys::OnBoardingPhase).value_or(0) >= LastPhase;
	return introduction;
}

bool Introduction::LeadsBack(const Player& player, int phase) {
	// Phases compare by their place in IntroductionOrder, not by number. One that isn't listed
	// stands behind all that are, so it never leads back itself, while any listed phase leads back
	// from it.
	const auto place = [](int of) { return std::ranges::find(rules::IntroductionOrder, of); };
	return place(phase) < place(player.Told<int>(rules::PlayerDataKeys::OnBoardingPhase).value_or(0));
}

void Introduction::Store(Player& player) const {
	player.SetRecord(IntroductionKey, *this);
}

bool Introduction::Gives(const rules::CatalogItem& item) {
	return engine::EnumFromName<rules::Customization>(item.ItemClass) && item.CustomData &&
		   !engine::ParseJson<rules::CustomizationData>(*item.CustomData).lockedCriteria;
}

}  // namespace server
