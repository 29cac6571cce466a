/*
 * Works out what a mission brings from its difficulty, the player's level and the boosters. A
 * single promise is shared by all calls: taking a mission overwrites it, player info that comes in
 * for an account replaces it, and the reward of a running mission is read through it.
 */
#include "game/missions/MissionReward.h"

#include "game/account/line/PlayFabDataManager.h"
#include "game/account/profile/BoostersManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/Statics.h"
#include "game/core/StringUtilities.h"
#include "game/missions/MissionData.h"

namespace game {
namespace {

// As the backend remembers it.
std::optional<rules::MissionPromise> promise;

const Statics::Cleaner missionRewardCleaner([] { promise.reset(); });

const PlayFabDataManager::OfAccount promised([](rules::protocol::PlayerInfoPayload payload) -> engine::Task<> {
	// Comes before the search, so that an account without such a record doesn't keep the promise
	// of the one before.
	promise.reset();
	const auto record = payload.readOnlyData.find(rules::MissionPromise::Key);
	if (record != payload.readOnlyData.end()) engine::ReadJson(engine::ParseJsonText(record->second.value), promise);
	co_return;
});

}  // namespace

MissionReward MissionReward::Of(const MissionData& offer) {
	return {rules::MissionReward::Of(offer.missionDifficulty, PlayerData::Current().playerLevel,
									 BoostersManager::Instance().GetBoostersAmount())};
}

MissionReward MissionReward::OfRunning(const MissionData& mission) {
	const MissionReward now = Of(mission);
	return promise ? MissionReward{promise->AtLeast(mission.missionDifficulty, now)} : now;
}

void MissionReward::Promise(const MissionData& mission) {
	// The difficulty is kept beside the reward, because OfRunning() asks the promise by
	// difficulty.
	promise = {mission.missionDifficulty, Of(mission)};
}

std::string MissionReward::FollowersText() const {
	return fmt::format("{}–{}", StringUtilities::Grouped(followers.lowest),
					   StringUtilities::Grouped(followers.highest));
}

}  // namespace game
