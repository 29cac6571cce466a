#pragma once

#include "engine/scene/Object.h"
#include "game/core/IApplication.h"
#include "game/core/INotifier.h"
#include "game/ui/PhoneBuzzNotifcation.h"

namespace game {

class FriendsListPanel;
class FriendsPanel;
class TabController;

// Wakes the panels that must hear what happens before the player has opened them, and lets the phone tell of it.
class UIHandler : public engine::Component, public IApplication, public INotifier {
public:
	// At those who want to be friends, if somebody waits for an answer.
	void OpenFriends();
	void CloseFriends() { friends_->SetActive(false); }
	// Somebody who asks or invites.
	bool HasNotifcation() override;

protected:
	void Created() override;
	void Frame() override;

private:
	engine::Ref<engine::Object> friends_;
	engine::Ref<TabController> pages_;
	engine::Ref<FriendsPanel> _friendsPanel;
	engine::Ref<FriendsListPanel> _friendsListPanel;
	engine::Ref<engine::Object> invitationWaits_;  // on the pages' buttons
	engine::Ref<engine::Object> requestWaits_;
	void TellOfRequest(const std::string& name);
	void TellOfInvitations();
	static void ShowOn(engine::Object& badge, bool waits, const PhoneBuzzNotifcation& news);

	PhoneBuzzNotifcation request_, invitation_;  // the latest

	bool waits_ = false;       // as the phone knows it
	double namesAgainAt_ = 0;  // whoever asks; those before that share a message
	bool toldOfSeveral_ = false;
	BOOST_DESCRIBE_CLASS(UIHandler, (engine::Component), (OpenFriends, CloseFriends), (),
						 (friends_, pages_, _friendsPanel, _friendsListPanel, invitationWaits_, requestWaits_))
};

}  // namespace game
