#include "rules/CurrencyForumlas.h"
#include "rules/MissionResults.h"
#include "server/Call.h"
#include "server/Earnings.h"

namespace server {

namespace {

using rules::Currency;
using rules::CurrencyForumlas;

int Boosted(int amount, float booster) {
	return static_cast<int>(static_cast<float>(amount) * (1 + booster));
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
	const auto boosters = caller.Boosters();
	const auto followers = CurrencyForumlas::GetMissionFollowersDrawn(difficulty);

	rules::MissionResultBase result;
	// The level is in the money already.
	result.MoneyAmount = times * Boosted(CurrencyForumlas::GetMissionReward(difficulty, caller.Level()),
										 boosters.moneyBooster - boosters.progressionBooster);
	result.FollowersAmount = times * Boosted(call.Draw(followers.lowest, followers.highest),
											 boosters.followerBooster - boosters.progressionBooster);
	result.XpAmount = times * Boosted(CurrencyForumlas::GetMissionXP(difficulty), boosters.xpBooster);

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
