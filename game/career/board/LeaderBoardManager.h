#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/base/Ref.h"
#include "engine/base/Task.h"
#include "rules/Catalogue.h"
#include "rules/Tables.h"

namespace game {

enum class LeaderBoardType { Global, Regional };

struct LeaderBoardEntryData {
	std::string pName;
	std::string score;
	std::string pic;  // where the player's picture can be had
	std::string playFabId;
};

// One board as it was last fetched: its first rows, and the player's own behind them when it isn't among them.
struct LeaderBoardData {
	std::vector<LeaderBoardEntryData> leaderboardEntryData;
	engine::Utc updatedTimeStamp;
	std::optional<engine::Utc> resetTime;
	int playerOrder = -1;              // the player's row; none for whoever isn't on the board
	int playerPlacementPosition = -1;  // 0 is the first
};

// Who has the most followers, in the world and in the player's country, and whether last season earned a reward.
class LeaderBoardManager : public engine::Referable {
public:
	static LeaderBoardManager& Instance();

	// Looks for what a season's end left in the inventory.
	engine::Task<> CheckForLeaderBoardRewards(std::vector<rules::ItemInstance> itemsInventory);
	bool InLeaderBoard = false;
	bool isClaimed = false;
	int playerPlacement = 0;  // 1 is the first; -1 when the player wasn't found
	// Gets the reward for it, and has it shown.
	engine::Task<> Claim(rules::LeaderBoardRewards reward);

	engine::Task<> UpdateLeaderboard();
	engine::Task<> UpdateLeaderboard(LeaderBoardType type);
	// It was fetched less than two minutes ago.
	bool IsFresh(LeaderBoardType type) const;
	std::map<LeaderBoardType, game::LeaderBoardData> LeaderBoardData;  // a board that could not be had is missing

private:
	engine::Task<game::LeaderBoardData> GetLeaderBoardData(LeaderBoardType type);
	engine::Task<int> GetPlayerLeaderboardRewardPlacement();
};

}  // namespace game
