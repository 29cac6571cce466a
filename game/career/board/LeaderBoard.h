#pragma once

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/career/board/LeaderBoardManager.h"
#include "game/core/IApplication.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
class RectTransform;
}  // namespace engine

namespace game {

class LeaderBoardEntryUI;
class TabController;

// The phone's app of the boards: the best fifteen of the world or of the player's country, and the player. While the
// player's own row is out of sight, a copy of it stands at the bottom.
class LeaderBoard : public engine::Component, public IApplication {
public:
	void ShowHideLeaderboardRewardsInfo();
	engine::Button& CloseButton() const { return *closeButton; }

protected:
	void Created() override;
	void LateFrame() override;

private:
	void Open();
	engine::Task<> Initialize(LeaderBoardType type);
	void Show(const LeaderBoardData& board);
	void ShowResetTime(std::optional<engine::Utc> reset);
	void ListRewards();
	LeaderBoardType Chosen() const;

	engine::Ref<TabController> boards_;
	engine::Asset<engine::Template> row_;
	engine::Ref<engine::Object> content;
	engine::Ref<engine::RectTransform> _viewRect;  // in which the rows are seen
	engine::Ref<LeaderBoardEntryUI> playerScore;   // at the bottom
	engine::Ref<engine::Object> loadingIcon;
	engine::Ref<engine::Object> empty_;
	engine::Ref<engine::LocalizedText> resetTime;
	engine::Ref<engine::Object> rewardsButton_;
	engine::Ref<engine::Object> leaderboardRewardsPanel;
	engine::Ref<engine::Label> rewards_;
	engine::Ref<engine::Button> closeButton;

	engine::Ref<engine::RectTransform> playerCurrentCard;

	BOOST_DESCRIBE_CLASS(LeaderBoard, (engine::Component), (ShowHideLeaderboardRewardsInfo), (),
						 (boards_, row_, content, _viewRect, playerScore, loadingIcon, empty_, resetTime,
						  rewardsButton_, leaderboardRewardsPanel, rewards_, closeButton))
};

}  // namespace game
