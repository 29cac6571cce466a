/*
 * Books rewards into the player's profile and, separately, gathers awards for display. The
 * Increase methods change the profile at once, while AddReward only fills the waiting list that
 * ShowRewards announces. Each returns the system itself, so calls can be chained.
 */
#include "game/economy/AwardSystem.h"

#include <algorithm>

#include "engine/scene/ClassInfo.h"
#include "game/core/GameManager.h"
#include "game/core/GlobalEventSystem.h"

namespace game {

REGISTER_COMPONENT(AwardSystem);

AwardSystem& AwardSystem::IncreaseMoney(int value) {
	GameManager::Instance->PlayerData.IncreaseMoney(value);
	return *this;
}

AwardSystem& AwardSystem::IncreaseGems(int value) {
	GameManager::Instance->PlayerData.IncreaseGems(value);
	return *this;
}

AwardSystem& AwardSystem::IncreaseSkipIts(int value) {
	GameManager::Instance->PlayerData.IncreaseSkipIts(value);
	return *this;
}

AwardSystem& AwardSystem::IncreaseEnergy(int value) {
	GameManager::Instance->PlayerData.energy += value;
	return *this;
}

AwardSystem& AwardSystem::AdjustInfluence(int value) {
	GameManager::Instance->PlayerData.AdjustInflunce(value);
	// Carries the change, not the new total, and is sent once the profile has been updated.
	GlobalEventSystem::Instance->CallEvent(GEvent::FollowersGained, {.intData = value});
	return *this;
}

AwardSystem& AwardSystem::IncreaseXP(int value, int playerLevel) {
	GameManager::Instance->PlayerData.IncreaseXP(value, playerLevel);
	return *this;
}

AwardSystem& AwardSystem::AddReward(const rules::Award& award, bool collectIntValue) {
	const auto waiting = std::find_if(_awardsData.begin(), _awardsData.end(),
									  [&](const rules::Award& a) { return a.awardType == award.awardType; });
	// A waiting 50 and a new 20 of the same type become one entry of 70; only intValue is taken
	// over from the new award.
	if (collectIntValue && waiting != _awardsData.end())
		waiting->intValue += award.intValue;
	else
		_awardsData.push_back(award);
	return *this;
}

AwardSystem& AwardSystem::ShowRewards(ClaimDouble onClaimDouble) {
	// With nothing waiting no screen is called up, and onClaimDouble is dropped.
	if (!_awardsData.empty()) OnShowRewards(onClaimDouble);
	return *this;
}

}  // namespace game
