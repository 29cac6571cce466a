/*
 * Pays out awards, supplies the studio and video editor records with their starting values, and
 * checks what a player sends to earn something. GiveAward and GainExperience call each other,
 * since experience can raise the level and a level's award can be experience again. Bad input ends
 * in a Refusal, while a claim the player can't afford comes back as words to show.
 */
#include "server/Earnings.h"

#include "rules/DataKeys.h"
#include "server/Call.h"
#include "server/Days.h"
#include "server/Title.h"

namespace server {

using rules::AwardType;
using rules::Currency;
using Keys = rules::PlayerReadonlyDataKeys;

void GainExperience(Call& call, Player& player, int amount) {
	const int before = player.Level();
	player.Grant(Currency::Experience, amount);
	const int level = player.Level();
	if (level == before) return;
	// Only the level reached pays: a jump from 4 to 6 gives the award of 6 and not that of 5.
	if (const rules::Award* award = call.title.Tables().levels.GetAward(level)) GiveAward(call, player, *award);
}

void GiveAward(Call& call, Player& player, const rules::Award& award) {
	const int amount = static_cast<int>(award.intValue);
	switch (award.awardType) {
		case AwardType::Money: return player.Grant(Currency::Money, amount);
		case AwardType::Gem: return player.Grant(Currency::Gems, amount);
		case AwardType::Energy: return player.Grant(Currency::Energy, amount);
		case AwardType::Follower: return player.Grant(Currency::Followers, amount);
		case AwardType::SkipIts: return player.Grant(Currency::SkipIts, amount);
		case AwardType::Xp: return GainExperience(call, player, amount);
		case AwardType::MoneyBooster:
		case AwardType::FollowerBooster:
		case AwardType::XpBooster:
		case AwardType::HyperBooster:
			// Boosters are found in the title by the name of their award type; one that the title
			// doesn't have gives nothing.
			if (const auto* item = call.title.Item(engine::EnumName(award.awardType)))
				player.GiveBooster(*item, award.intValue, std::chrono::hours(24));
			return;
		case AwardType::Customization:  // a shard
			if (const auto* item = call.title.Item(award.stringValue)) player.Give(*item, 1);
			return;
		case AwardType::LootBox:  // they wait among the player's things until they are opened
			// An amount of 0 still gives one box.
			if (const auto* item = call.title.Item(award.stringValue)) player.Give(*item, std::max(amount, 1));
			return;
		default: return;
	}
}

rules::StudioData StudioOf(const Player& player, engine::Utc now) {
	if (auto studio = player.Record<rules::StudioData>(Keys::StudioData)) {
		studio->lastTimeWithdraw = Past(studio->lastTimeWithdraw, now);
		studio->lastSuperWithdrawTime = Past(studio->lastSuperWithdrawTime, now);
		return *studio;
	}
	rules::StudioData studio;
	studio.lastTimeWithdraw = now;
	// Midnight of the day before: a studio first seen on the 31st at 15:00 gets the 30th at 00:00,
	// so its last super withdrawal doesn't fall on today. The new studio is only returned; storing
	// it is up to the caller.
	studio.lastSuperWithdrawTime = std::chrono::floor<std::chrono::days>(now) - std::chrono::days(1);
	return studio;
}

rules::VideoEditorData VideoEditorOf(const Player& player) {
	if (auto editor = player.Record<rules::VideoEditorData>(Keys::VideoEditor)) return *editor;
	// A new editor takes its limits, chance and rolls from the defaults of a new studio, so the
	// two begin alike.
	const rules::StudioData studio;
	rules::VideoEditorData editor;
	editor.storageLimit = studio.storageLimit;
	editor.clipCapacity = studio.clipCapacity;
	editor.editsDrawChance = static_cast<float>(studio.editsDrawChance);
	editor.freeRolls = studio.freeRolls;
	return editor;
}

void CheckClips(const rules::VideoEditorData& editor, const std::vector<int>& clips) {
	std::vector<int> sorted = clips;
	// Once sorted, the first and last position bound all the others, and equal ones stand side by
	// side: 2, 0, 2 becomes 0, 2, 2 and is refused.
	std::ranges::sort(sorted);
	const bool known = !sorted.empty() && sorted.front() >= 0 && sorted.back() < static_cast<int>(editor.clips.size());
	if (!known || std::ranges::adjacent_find(sorted) != sorted.end() ||
		static_cast<int>(sorted.size()) > editor.clipCapacity)
		throw Refusal("These clips make no video");
}

// An empty result means that the claim is granted and already paid for, so ask once for each
// claim, after the checks that could still refuse it.
std::optional<std::string> RefuseClaim(Call& call, int claimType) {
	switch (static_cast<rules::ClaimType>(claimType)) {
		case rules::ClaimType::Normal: return {};
		case rules::ClaimType::WatchAd:
			if (call.Spend("advertisements", call.limits.advertisements)) return {};
			return "No more advertisements for now";
		case rules::ClaimType::SkipIts:
			if (call.Caller().Take(Currency::SkipIts, 1)) return {};
			return "No skip-its left";
	}
	// Reached by numbers that are no ClaimType, since the cast lets them through.
	throw Refusal("No such way to claim", rules::protocol::ErrorCode::BadRequest);
}

}  // namespace server
