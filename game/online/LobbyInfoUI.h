/*
 * Declares the entry for one invitation, which does nothing until Init has filled it.
 */
#pragma once

#include <functional>
#include <string>

#include "engine/scene/Component.h"

namespace engine {
class Button;
class Label;
}  // namespace engine

namespace game {

// Somebody who invites the player.
class LobbyInfoUI : public engine::Component {
public:
	void Init(const std::string& displayName, std::function<void()> accept, std::function<void()> decline);

private:
	// Init uses this and both buttons without a check, so all three must be set before it is
	// called.
	engine::Ref<engine::Label> friendNameText;
	engine::Ref<engine::Button> acceptButton;
	engine::Ref<engine::Button> declineButton;

	BOOST_DESCRIBE_CLASS(LobbyInfoUI, (engine::Component), (), (), (friendNameText, acceptButton, declineButton))
};

}  // namespace game
