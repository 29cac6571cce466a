#include "rules/DataKeys.h"
#include "rules/MissionResults.h"
#include "rules/MissionReward.h"
#include "server/Call.h"
#include "server/Earnings.h"

namespace server {

namespace {

using rules::Currency;
using rules::CurrencyForumlas;

// No less than when the mission was taken.
rules::MissionReward RewardFor(Player& player, rules::MissionDifficulty difficulty) {
	using Promise = std::optional<rules::MissionPromise>;
	const auto now = rules::MissionReward::Of(difficulty, player.Level(), player.Boosters());
	const Promise promise = player.Record<Promise>(rules::MissionPromise::Key).value_or(std::nullopt);
	player.SetRecord(rules::MissionPromise::Key, Promise{});
	return promise ? promise->AtLeast(difficulty, now) : now;
}

// Experience counts at once. Money and followers wait in a new clip until the video is out; the game makes the same
// clip from this answer.
rules::MissionResultBase HandleMissionRewards(Call& call, const rules::MissionRequestsBase& request) {
	Player& caller = call.Caller();
	const auto difficulty = request.missionDifficulty;
	const int energy = CurrencyForumlas::GetMissionEnergy(difficulty);
	const int times = request.isDoubleRewards ? 2 : 1;
	if (energy == 0) throw Refusal("There is no such difficulty", rules::protocol::ErrorCode::BadRequest);
	// Retries announce no mission, so there is none to ask for. But nobody has energy for so many.
	if (!call.Spend("missions", call.limits.missions, times * energy))
		throw Refusal("Nobody finishes so many missions");
	const auto reward = RewardFor(caller, difficulty);

	rules::MissionResultBase result;
	result.XpAmount = times * reward.xp;
	result.MoneyAmount = times * reward.money;
	result.FollowersAmount = times * call.Draw(reward.followers.lowest, reward.followers.highest);

	auto editor = VideoEditorOf(caller);
	if (static_cast<int>(editor.clips.size()) < editor.storageLimit) {
		editor.clips.push_back(
			{rules::MissionGenre::Promotion, difficulty, call.now, {result.MoneyAmount, result.FollowersAmount}});
		caller.SetRecord(rules::PlayerReadonlyDataKeys::VideoEditor, editor);
	}
	GainExperience(call, caller, result.XpAmount);

	result.ResponseCode = 200;
	result.PlayerLevel = caller.Level();
	result.CurrentXpAmount = caller.Balance(Currency::Experience);
	result.CurrentXp = static_cast<float>(result.CurrentXpAmount);
	result.XpToNextLevel = static_cast<float>(CurrencyForumlas::GetNextLevelXp(result.PlayerLevel)) - result.CurrentXp;
	result.CurrentMoneyAmount = caller.Balance(Currency::Money);
	result.CurrentFollowersAmount = caller.Balance(Currency::Followers);
	return result;
}
const CloudFunction handleMissionRewards{"HandleMissionRewards", HandleMissionRewards};
const CloudFunction getMissionReward{"GetMissionReward", HandleMissionRewards};

}  // namespace

}  // namespace server
