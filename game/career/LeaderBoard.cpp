/*
 * Shows the board of the chosen tab, from the LeaderBoardManager's data while that is fresh and
 * after an update otherwise. Opening the screen and changing the tab both lead to Initialize,
 * which hands the board to Show to build the rows anew.
 */
#include "game/career/LeaderBoard.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/GameManager.h"
#include "game/career/LeaderBoardEntryUI.h"
#include "game/ui/tabs/TabController.h"

namespace game {

REGISTER_COMPONENT(LeaderBoard);

void LeaderBoard::Created() {
	boards_->OnTabChanged.Add(this, [this](int tab) { Initialize(static_cast<LeaderBoardType>(tab)); });
}

void LeaderBoard::Enabled() {
	// Without a connection nothing is loaded yet; the GameManager gets a callback that loads
	// whichever tab is chosen by then.
	if (!ConnectionValidator::IsPlayerConnected())
		return GameManager::Instance->OnConnectionFailed([this] { Initialize(Chosen()); });
	Initialize(Chosen());
}

LeaderBoardType LeaderBoard::Chosen() const {
	// Tab 1 gives the type with value 1, and any other tab the one with value 0.
	return static_cast<LeaderBoardType>(boards_->CurrentTab() == 1);
}

void LeaderBoard::Close() {
	Owner().SetActive(false);
}

engine::Task<> LeaderBoard::Initialize(LeaderBoardType type) {
	LeaderBoardManager& manager = LeaderBoardManager::Instance();
	const auto known = manager.LeaderBoardData.find(type);
	// A board is fetched when there is none yet, or when its last update is at least updateTimeOut
	// ago.
	const bool old = known == manager.LeaderBoardData.end() ||
					 engine::Clock::UtcNow() >= known->second.updatedTimeStamp + updateTimeOut;
	if (old) {
		content->SetActive(false);
		loadingIcon->SetActive(true);
		co_await manager.UpdateLeaderboard(type);
		loadingIcon->SetActive(false);
		content->SetActive(true);
	}
	// Looked up again, as the update may have added the entry. If there still is none, an empty
	// board is shown.
	const auto board = manager.LeaderBoardData.find(type);
	Show(board == manager.LeaderBoardData.end() ? game::LeaderBoardData() : board->second);
}

void LeaderBoard::Show(const game::LeaderBoardData& board) {
	for (const auto& row : content->Children()) row->Destroy();
	// Somebody has to be signed in here, as the player's own row is found by this id.
	const std::string& player = PlayFabLogin::LoggedInPlayer->PlayFabId;
	for (std::size_t i = 0; i < board.leaderboardEntryData.size(); ++i) {
		const LeaderBoardEntryData& entry = board.leaderboardEntryData[i];
		const bool own = entry.playFabId == player;
		// The player's own row takes the place that the board names, which needn't be its index in
		// the list; the others count from 0.
		const int place = own ? board.playerPlacementPosition : static_cast<int>(i);
		row_->Spawn<LeaderBoardEntryUI>(content).Configure(entry, place, own);
	}
	empty_->SetActive(board.leaderboardEntryData.empty());
	ShowResetTime(board.resetTime);
}

void LeaderBoard::ShowResetTime(std::optional<engine::Utc> reset) {
	resetTime->Owner().SetActive(reset.has_value());
	if (!reset) return;
	// Rounded down to whole hours: 50 hours and 30 minutes give 50, shown as "02d 02h".
	const auto left = std::chrono::floor<std::chrono::hours>(*reset - engine::Clock::UtcNow()).count();
	resetTime->SetVariable("T", engine::TextVariable(fmt::format("{:02}d {:02}h", left / 24, left % 24)));
}

}  // namespace game
