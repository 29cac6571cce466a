/*
 * Holds the boosters that end and the boost that comes from the player's level, and sums them on
 * request. Adding, removing and a new level each fire BoostersChanged, whereupon listeners can ask
 * GetBoostersAmount again. Expiry fires nothing: ended boosters are dropped when the sum is next
 * asked for.
 */
#include "game/account/profile/BoostersManager.h"

#include "engine/base/Clock.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/Statics.h"
#include "game/core/events/GlobalEventSystem.h"

namespace game {

namespace {

// Replacing the whole instance drops the boosters, the level's boost and the listener together, so
// Init has to run again before levels are followed.
const Statics::Cleaner boostersManagerCleaner([] { BoostersManager::Instance() = {}; });

}  // namespace

BoostersManager& BoostersManager::Instance() {
	static BoostersManager instance;
	return instance;
}

void BoostersManager::Init() {
	// Worked out here because the event reports only later changes of level.
	progressionBoost = rules::ProgressionBoost(PlayerData::Current().playerLevel);
	OnBoostersChanged();
	listener_ = std::make_unique<engine::Referable>();
	GlobalEventSystem::Instance->Listen(GEvent::PlayerLevelChanged, listener_.get(),
										[this](const EventData& data) { HandleProgressionLevel(data); });
}

void BoostersManager::AddBoosterToConsumable(const rules::ConsumableBoosterData& booster) {
	consumableBoosterDatas.push_back(booster);
	OnBoostersChanged();
}

void BoostersManager::RemoveBooster(const rules::ConsumableBoosterData& booster) {
	// Takes out the first match only, so one of two equal boosters stays. The event is fired even
	// when none matched.
	const auto found = std::ranges::find(consumableBoosterDatas, booster);
	if (found != consumableBoosterDatas.end()) consumableBoosterDatas.erase(found);
	OnBoostersChanged();
}

rules::ModifireData BoostersManager::GetBoostersAmount() {
	const engine::Utc now = engine::Clock::UtcNow();
	// A booster that ends at exactly this moment is still kept. The same moment is used for the
	// sum, so both steps judge by one clock reading.
	std::erase_if(consumableBoosterDatas, [now](const auto& booster) { return booster.endDate < now; });
	return rules::SumBoosters(consumableBoosterDatas, progressionBoost, now);
}

engine::Task<std::optional<rules::CheckinRewardResult>> BoostersManager::ApplyCheckInBoost(int checkInIndex,
																						   float amountBoost,
																						   engine::Utc endDate,
																						   rules::ClaimType claimType) {
	const auto call = AskBackend(CloudFunctionsHandler::ApplyCheckinReward(checkInIndex, claimType), "No check-in");
	const auto result = co_await call;
	const rules::ConsumableBoosterData booster{rules::AwardType::CheckInBooster, amountBoost, endDate};
	// Added only after the backend has agreed, with the worth and end that the caller gave; a
	// refusal leaves the list alone and returns the empty result.
	if (result) AddBoosterToConsumable(booster);
	co_return result;
}

void BoostersManager::HandleProgressionLevel(const EventData& data) {
	// The new level is taken from the event, so it doesn't matter whether the profile holds it
	// yet.
	progressionBoost = rules::ProgressionBoost(data.intData);
	OnBoostersChanged();
}

void BoostersManager::OnBoostersChanged() {
	GlobalEventSystem::Instance->CallEvent(GEvent::BoostersChanged);
}

}  // namespace game
