/*
 * Waits until the player is free in the city, spawns a popup with the place that
 * LeaderBoardManager found, and on acceptance claims the reward that belongs to that place.
 */
#include "game/career/board/LeaderBoardRewardsHandler.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/BackendTable.h"
#include "game/career/board/LeaderBoardManager.h"
#include "game/career/board/LeaderBoardPopup.h"
#include "game/player/CityPlayer.h"
#include "game/player/controls/Controls.h"
#include "game/ui/InGameLoadingScreen.h"

namespace game {

REGISTER_COMPONENT(LeaderBoardRewardsHandler);

engine::Routine LeaderBoardRewardsHandler::Offer() {
	const LeaderBoardManager& boards = LeaderBoardManager::Instance();
	if (!boards.InLeaderBoard || boards.isClaimed) co_return;
	co_await engine::Until([] { return CityPlayer::HasBegun() && Controls::Current().AreFree(); });
	co_await engine::Seconds(1);
	// During the second's pause something else may have taken the controls, so they are checked
	// again right before the popup.
	co_await engine::Until([] { return Controls::Current().AreFree(); });
	leaderBoardPopup = &leaderboardPopupPrefab->Spawn<LeaderBoardPopup>();
	leaderBoardPopup->SetData(boards.playerPlacement, [this] { ClaimLeaderBoard(); });
	leaderBoardPopup->Show();
}

engine::Task<> LeaderBoardRewardsHandler::ClaimLeaderBoard() {
	const auto rewards = ReadBackendTable<std::vector<rules::LeaderBoardRewards>>("leaderboard.json");
	const int place = LeaderBoardManager::Instance().playerPlacement;
	// Rows go by place, starting at 1: with four rows, place 2 takes index 1 and place 9 the last,
	// index 3. An unknown place takes the last row too.
	const auto& reward =
		place < 1 ? rewards.back() : rewards[std::min(static_cast<std::size_t>(place), rewards.size()) - 1];
	leaderBoardPopup->Hide();
	const InGameLoadingScreen::Cover cover;
	try {
		const auto claim = LeaderBoardManager::Instance().Claim(reward);
		co_await claim;
	} catch (const std::exception& error) {
		engine::Log::Error("The season's reward waits for the next time: {}", error.what());
	}
}

}  // namespace game
