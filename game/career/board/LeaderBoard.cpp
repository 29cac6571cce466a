/*
 * Shows one of two boards, chosen by tab, with data that LeaderBoardManager caches. Opening the
 * panel or changing the tab runs Initialize(), which loads a stale board first and then has Show()
 * build the rows. Show() also remembers the player's own row, and LateFrame() compares its
 * position with the view in each frame to decide whether the copy is needed. The list of rewards
 * is built once, on creation.
 */
#include "game/career/board/LeaderBoard.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/RectTransform.h"
#include "game/account/line/BackendTable.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/career/board/LeaderBoardEntryUI.h"
#include "game/career/board/LeaderboardUI.h"
#include "game/core/StringUtilities.h"
#include "game/ui/tabs/TabController.h"
#include "game/ui/widgets/CellList.h"

namespace game {

REGISTER_COMPONENT(LeaderBoard);

void LeaderBoard::Created() {
	Get<LeaderboardUI>()->OnLeaderboardPanelOpened.Add(this, &LeaderBoard::Open);
	boards_->OnTabChanged.Add(this, [this](int tab) { Initialize(static_cast<LeaderBoardType>(tab)); });
	ListRewards();
}

void LeaderBoard::Open() {
	leaderboardRewardsPanel->SetActive(false);
	Initialize(Chosen());
}

LeaderBoardType LeaderBoard::Chosen() const {
	// The comparison gives 0 or 1, which is taken as the enum's value: tab 1 gives 1, any other
	// tab 0.
	return static_cast<LeaderBoardType>(boards_->CurrentTab() == 1);
}

// --- the rows

engine::Task<> LeaderBoard::Initialize(LeaderBoardType type) {
	LeaderBoardManager& manager = LeaderBoardManager::Instance();
	if (!manager.IsFresh(type)) {
		Show({});
		// Show({}) has just switched on the sign for an empty board, which would be wrong while
		// the board is still loading.
		empty_->SetActive(false);
		loadingIcon->SetActive(true);
		const auto update = manager.UpdateLeaderboard(type);
		co_await update;
	}
	// The tab may have changed during the wait. Going on would put this board's rows under the
	// other tab and hide the loading icon that the other call may still need.
	if (type != Chosen()) co_return;  // the player has gone on to the other one
	loadingIcon->SetActive(false);
	const auto board = manager.LeaderBoardData.find(type);
	// After a failed update the manager has no entry for the type, so an empty board is shown.
	Show(board == manager.LeaderBoardData.end() ? game::LeaderBoardData() : board->second);
}

void LeaderBoard::Show(const game::LeaderBoardData& board) {
	EmptyList(*content);
	// The old rows are gone, so the reference goes too. It stays null when the board lacks the
	// player, and LateFrame() then hides the copy.
	playerCurrentCard = nullptr;
	for (std::size_t i = 0; i < board.leaderboardEntryData.size(); ++i) {
		const LeaderBoardEntryData& entry = board.leaderboardEntryData[i];
		const bool own = static_cast<int>(i) == board.playerOrder;
		// The player's row may be appended behind the best ones, where its index is not its rank:
		// at index 15 with position 41 it must show 42, not 16.
		const int place = own ? board.playerPlacementPosition : static_cast<int>(i);
		auto& row = row_->Spawn<LeaderBoardEntryUI>(content);
		row.Configure(entry, place, own);
		if (!own) continue;
		playerCurrentCard = engine::RectTransform::Of(row.Owner());
		playerScore->Configure(entry, place, own);
	}
	empty_->SetActive(board.leaderboardEntryData.empty());
	ShowResetTime(board.resetTime);
}

void LeaderBoard::LateFrame() {
	bool isBelow = false;
	if (playerCurrentCard) {
		const float bottom = _viewRect->ToScreen({0, 0}).y;
		// The margin of one keeps rounding from making the copy flicker: with the view's bottom at
		// 100, a row at 99.5 still counts as seen, one at 98 does not.
		isBelow = playerCurrentCard->ToScreen({0, 0}).y < bottom - 1;
	}
	playerScore->Owner().SetActive(isBelow);
}

void LeaderBoard::ShowResetTime(std::optional<engine::Utc> reset) {
	// Where no season ends there is nothing to win.
	resetTime->Owner().SetActive(reset.has_value());
	rewardsButton_->SetActive(reset.has_value());
	if (!reset) return;
	const auto left = std::chrono::floor<std::chrono::hours>(*reset - engine::Clock::UtcNow()).count();
	// A reset that has passed gives negative hours, which are held at 0. With 50 and a half hours
	// left, the floor is 50, shown as 2 days and 2 hours.
	const auto hours = std::max<decltype(left)>(0, left);
	resetTime->SetVariable("D", int64_t{hours / 24});
	resetTime->SetVariable("H", int64_t{hours % 24});
}

// --- what a season's end brings

void LeaderBoard::ShowHideLeaderboardRewardsInfo() {
	leaderboardRewardsPanel->SetActive(!leaderboardRewardsPanel->IsSwitchedOn());
}

void LeaderBoard::ListRewards() {
	const auto rewards = ReadBackendTable<std::vector<rules::LeaderBoardRewards>>("leaderboard.json");
	std::string text;
	for (std::size_t i = 0; i < rewards.size(); ++i) {
		// The last reward covers all remaining ranks and has no trophy: of four rewards, the
		// fourth line begins with "4–15." and names only gems.
		const bool isLast = i + 1 == rewards.size();
		text += fmt::format("{}{}{}.  ", text.empty() ? "" : "\n", i + 1, isLast ? "–15" : "");
		if (!isLast) text += StringUtilities::GetSpriteHTML(engine::EnumName(rewards[i].leaderboardTrophy)) + " + ";
		text += StringUtilities::Price(rewards[i].gemsValue, HtmlSprites::gems);
	}
	// There is no letter to tell from which side it is read.
	rewards_->SetDirection(engine::Localization::Get().ReadsFromRight() ? engine::TextDirection::RightToLeft
																		: engine::TextDirection::LeftToRight);
	rewards_->SetText(text);
}

}  // namespace game
