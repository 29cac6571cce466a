#pragma once

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace game {

class LeaderBoardPopup;

// Offers what the last season's place has earned, once the player is in the city and nothing else is asked of them.
class LeaderBoardRewardsHandler : public engine::Component {
protected:
	void Started() override { Run(Offer()); }

private:
	engine::Routine Offer();
	engine::Task<> ClaimLeaderBoard();

	engine::Asset<engine::Template> leaderboardPopupPrefab;
	engine::Ref<LeaderBoardPopup> leaderBoardPopup;

	BOOST_DESCRIBE_CLASS(LeaderBoardRewardsHandler, (engine::Component), (), (), (leaderboardPopupPrefab))
};

}  // namespace game
