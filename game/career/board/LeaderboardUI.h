#pragma once

#include "engine/scene/Component.h"

namespace game {

// The screen of the leaderboards: opens only with a line to the backend, and steps aside while a profile is looked at.
class LeaderboardUI : public engine::Component {
public:
	void CloseLeaderboardPanel();
	engine::Event<> OnLeaderboardPanelOpened;
	engine::Event<> OnLeaderboardPanelClosed;  // by the player

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;

private:
	void MakeRoomForProfile();
	void ComeBack();

	bool isOpen_ = false;  // or has stepped aside
	bool isHiddenForProfile_ = false;

	BOOST_DESCRIBE_CLASS(LeaderboardUI, (engine::Component), (CloseLeaderboardPanel), (), ())
};

}  // namespace game
