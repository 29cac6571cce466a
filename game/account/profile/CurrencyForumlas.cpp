/*
 * Supplies the level and experience of the current player to the rules' formulas. Nothing is
 * cached: each call that needs them reads PlayerData again, so results follow a change at once.
 */
#include "game/account/profile/CurrencyForumlas.h"

#include "engine/base/Random.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/LargeValue.h"

namespace game {

namespace {

const PlayerData& Player() {
	return PlayerData::Current();
}

}  // namespace

int CurrencyForumlas::GetCurrentLevelXpOnBoarding() {
	return GetCurrentLevelXpOnBoarding(Player().playerLevel);
}

int CurrencyForumlas::GetNextLevelXpOnBoarding() {
	// A player at level 4 gets the threshold of level 5.
	return GetCurrentLevelXpOnBoarding(Player().playerLevel + 1);
}

bool CurrencyForumlas::CheckForLevelChangeOnBoarding() {
	// Reaching the threshold exactly is enough. This only checks; the level isn't raised here.
	return Player().xp >= static_cast<float>(GetNextLevelXpOnBoarding());
}

int CurrencyForumlas::GetMissionReward(rules::MissionDifficulty difficulty) {
	return GetMissionReward(difficulty, Player().playerLevel);
}

int CurrencyForumlas::GetMissionFollowers(rules::MissionDifficulty difficulty) {
	const Range range = GetMissionFollowersDrawn(difficulty);
	// Both ends of the range can be drawn.
	return engine::Random::Inclusive(range.lowest, range.highest);
}

std::string CurrencyForumlas::GetMissionFollowersRange(rules::MissionDifficulty difficulty, rules::MissionGenre genre) {
	// Charity brings no followers, so a plain zero is shown in place of a range.
	if (genre == rules::MissionGenre::Charity) return "0";
	const Range range = GetMissionFollowersShown(difficulty, genre, Player().playerLevel);
	return LargeValue::GetStringWithValue(static_cast<float>(range.lowest)) + "-" +
		   LargeValue::GetStringWithValue(static_cast<float>(range.highest));
}

}  // namespace game
