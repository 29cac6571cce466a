/*
 * Loads the global and regional boards through PlayFab, caches them by type, and works out which
 * reward the player has from the season before. Callbacks registered with PlayFabDataManager start
 * both tasks: one reads the inventory for a placement, the other fetches the boards. The screen
 * asks IsFresh() before it calls UpdateLeaderboard(type) again. Claim() hands out the reward only
 * once the cloud function has succeeded.
 */
#include "game/career/board/LeaderBoardManager.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/account/line/PlayFabDataManager.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/AwardSystem.h"
#include "game/core/Statics.h"
#include "game/core/StringUtilities.h"
#include "game/core/kinds/LeaderBoardPlayerData.h"
#include "rules/DataKeys.h"
#include "rules/Results.h"

namespace game {

using namespace rules::protocol;

namespace {

constexpr int firstLeaderBoardRanksNumber = 15;
constexpr const char* ClaimedKey = "LeaderBoardOtherPlacementData";

// Assigning a new object drops the cached boards and the reward state together.
const Statics::Cleaner leaderBoardManagerCleaner([] { LeaderBoardManager::Instance() = {}; });

const PlayFabDataManager::OfAccount lastSeason([](rules::protocol::PlayerInfoPayload payload) -> engine::Task<> {
	co_await LeaderBoardManager::Instance().CheckForLeaderBoardRewards(payload.inventory);
});

const PlayFabDataManager::AtLogin boards([](rules::protocol::PlayerInfoPayload) -> engine::Task<> {
	co_await LeaderBoardManager::Instance().UpdateLeaderboard();
});

std::string StatisticOf(LeaderBoardType type) {
	std::string name = rules::InfluencePointsStatistic;
	const auto& location = PlayFabLogin::LoggedInPlayer->Location;
	// Each country has a statistic of its own, named by appending its code. Without a known
	// location the regional board reads the same statistic as the global one.
	if (type == LeaderBoardType::Regional && location) name += location->countryCode;
	return name;
}

}  // namespace

LeaderBoardManager& LeaderBoardManager::Instance() {
	static LeaderBoardManager instance;
	return instance;
}

// The inventory is taken by value because the loop goes on after a co_await, when a caller's list
// might be gone.
engine::Task<> LeaderBoardManager::CheckForLeaderBoardRewards(std::vector<rules::ItemInstance> itemsInventory) {
	engine::Log::Info("Checking for leaderboard rewards");
	InLeaderBoard = isClaimed = false;
	playerPlacement = 0;
	for (const rules::ItemInstance& item : itemsInventory) {
		const auto placement = engine::EnumFromName<LeaderBoardPlacement>(item.ItemClass);
		if (!placement) continue;
		InLeaderBoard = true;
		if (*placement != LeaderBoardPlacement::Other) {
			// For a trophy placement any custom data marks the item as claimed; for Other it must
			// contain ClaimedKey.
			isClaimed = item.CustomData.has_value();
			// Ranks count from 1, so an enum value of 0 becomes placement 1.
			playerPlacement = static_cast<int>(*placement) + 1;
			continue;
		}
		isClaimed = item.CustomData && item.CustomData->contains(ClaimedKey);
		// Other doesn't tell the exact rank, so it is asked from the backend, and only while there
		// is still something to claim.
		if (!isClaimed) playerPlacement = co_await GetPlayerLeaderboardRewardPlacement();
	}
}

engine::Task<> LeaderBoardManager::Claim(rules::LeaderBoardRewards reward) {
	const auto result = co_await CloudFunctionsHandler::ClaimLeaderBoardReward();
	// On failure isClaimed stays false and nothing is added, so the claim can be tried again.
	if (!CloudFunctionsHandler::Succeeded(result)) co_return;
	isClaimed = true;
	AwardSystem& awards = *AwardSystem::Instance;
	if (reward.leaderboardTrophy != rules::LeaderBoardPlacement::Other) {
		const std::string trophy(engine::EnumName(reward.leaderboardTrophy));
		awards.AddReward({0, trophy, rules::AwardType::LeaderboardTrophy, trophy}, false);
	}
	awards.IncreaseGems(reward.gemsValue)
		.AddReward({static_cast<float>(reward.gemsValue), "", rules::AwardType::Gem, ""}, false)
		.ShowRewards();
}

engine::Task<> LeaderBoardManager::UpdateLeaderboard() {
	// Both boards go at once, so the regional one doesn't count as fresh while the global one
	// loads. An error in one load is caught there and doesn't stop the other.
	LeaderBoardData.clear();
	co_await UpdateLeaderboard(LeaderBoardType::Global);
	co_await UpdateLeaderboard(LeaderBoardType::Regional);
}

engine::Task<> LeaderBoardManager::UpdateLeaderboard(LeaderBoardType type) {
	LeaderBoardData.erase(type);
	try {
		// The right side is evaluated first, so a load that throws creates no entry. As the old
		// one is already erased, the type then counts as not fresh and is asked for again.
		LeaderBoardData[type] = co_await GetLeaderBoardData(type);
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
}

bool LeaderBoardManager::IsFresh(LeaderBoardType type) const {
	const auto board = LeaderBoardData.find(type);
	// A board stamped 12:00 is fresh until just before 12:02.
	return board != LeaderBoardData.end() &&
		   engine::Clock::UtcNow() < board->second.updatedTimeStamp + std::chrono::minutes(2);
}

engine::Task<LeaderBoardData> LeaderBoardManager::GetLeaderBoardData(LeaderBoardType type) {
	const std::string player = PlayFabLogin::LoggedInPlayer->PlayFabId;
	const GetLeaderboard first{StatisticOf(type), firstLeaderBoardRanksNumber, {}};
	const Leaderboard top = co_await PlayFabBridge::AsyncPlayFabMethod(first);

	game::LeaderBoardData board;
	bool found = false;
	const auto add = [&](const LeaderboardEntry& row) {
		if (row.playFabId == player) {
			found = true;
			// The index is taken before the row is appended, so it is the row's own: with 15 rows
			// present, playerOrder becomes 15, while row.position keeps the true rank, counted
			// from 0.
			board.playerOrder = static_cast<int>(board.leaderboardEntryData.size());
			board.playerPlacementPosition = row.position;
			board.resetTime = top.nextReset;
			board.updatedTimeStamp = engine::Clock::UtcNow();
		}
		board.leaderboardEntryData.push_back(
			{row.displayName, StringUtilities::Grouped(row.value), row.avatarUrl, row.playFabId});
	};
	for (const LeaderboardEntry& row : top.entries) add(row);
	if (found) co_return board;

	// Reached only when the player is not among the first 15. The id is checked again below, so a
	// neighbour's row can't be added by mistake.
	const GetLeaderboardAroundPlayer around{player, StatisticOf(type), 1};
	const Leaderboard own = co_await PlayFabBridge::AsyncPlayFabMethod(around);
	for (const LeaderboardEntry& row : own.entries) {
		if (row.playFabId == player) add(row);
	}
	co_return board;
}

// The rank in the season before this one.
engine::Task<int> LeaderBoardManager::GetPlayerLeaderboardRewardPlacement() {
	GetLeaderboard request{StatisticOf(LeaderBoardType::Regional), firstLeaderBoardRanksNumber, {}};
	try {
		const Leaderboard now = co_await PlayFabBridge::AsyncPlayFabMethod(request);
		// The first request names no version and serves to learn the current one; if that is 7,
		// the second asks for 6.
		request.version = now.version - 1;
		const Leaderboard last = co_await PlayFabBridge::AsyncPlayFabMethod(request);
		const auto found =
			std::ranges::find(last.entries, PlayFabLogin::LoggedInPlayer->PlayFabId, &LeaderboardEntry::playFabId);
		// Index 0 is rank 1. A player who is not found, or a failed request, gives -1.
		if (found != last.entries.end()) co_return static_cast<int>(found - last.entries.begin()) + 1;
		engine::Log::Error("Player ranking not found");
	} catch (const std::exception&) {
		engine::Log::Error("Failed to get the corresponding leaderboard");
	}
	co_return -1;
}

}  // namespace game
