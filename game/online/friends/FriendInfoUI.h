/*
 * Declares a row that only reports clicks; whoever spawns it sends the invitation and calls
 * DisableSendToLobbyButton when that succeeds.
 */
#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "rules/PlayerResults.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
}  // namespace engine

namespace game {

// A friend in the list. Those who are there can be invited.
class FriendInfoUI : public engine::Component {
public:
	// Adds click handlers on each call, so call it once per row.
	void Init(const rules::FriendMiniProfile& profile, std::function<void()> openProfile);
	void DisableSendToLobbyButton();
	// Carries the row itself, so that the listener can mark it as sent.
	engine::Event<const rules::FriendMiniProfile&, FriendInfoUI*> OnLobbyInviteSent;

private:
	engine::Ref<engine::Label> friendNameText;
	engine::Ref<engine::LocalizedText> statusText;
	engine::Ref<engine::Button> playerProfileButton;
	engine::Ref<engine::Button> inviteToLobbyButton;
	engine::Ref<engine::Object> sent_;

	BOOST_DESCRIBE_CLASS(FriendInfoUI, (engine::Component), (), (),
						 (friendNameText, statusText, playerProfileButton, inviteToLobbyButton, sent_))
};

}  // namespace game
