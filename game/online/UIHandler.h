#pragma once

#include "engine/scene/Object.h"

namespace game {

class FriendsListPanel;
class FriendsPanel;

// Wakes the panels that must hear what happens before the player has opened them.
class UIHandler : public engine::Component {
public:
	void OpenFriends() { friends_->SetActive(true); }
	void CloseFriends() { friends_->SetActive(false); }

protected:
	void Created() override;

private:
	engine::Ref<engine::Object> friends_;
	engine::Ref<FriendsPanel> _friendsPanel;
	engine::Ref<FriendsListPanel> _friendsListPanel;
	BOOST_DESCRIBE_CLASS(UIHandler, (engine::Component), (OpenFriends, CloseFriends), (),
						 (friends_, _friendsPanel, _friendsListPanel))
};

}  // namespace game
