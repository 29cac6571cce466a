#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace game::PropHunt {

// How the points stand, the best first.
class LeaderboardMenu : public engine::Component {
public:
	void UpdatePlayersScores();

private:
	engine::Ref<engine::Object> _leaderContainer;
	engine::Asset<engine::Template> _playerCardprefab;
	BOOST_DESCRIBE_CLASS(LeaderboardMenu, (engine::Component), (), (), (_leaderContainer, _playerCardprefab))
};

}  // namespace game::PropHunt
