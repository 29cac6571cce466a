#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
class Session;
class Slider;
}  // namespace engine

namespace game {

namespace LobbyLogic {
class PlayerMovement;
}

// What lies over the lobby: the player's breath, the way out, and those who gather for a game.
class PlayerControlsLobby : public engine::Component {
protected:
	void Started() override;
	void Frame() override;

private:
	void ShowGame();
	void TellWhoLeft(int who);
	void ShowNews(const std::string& key);
	void HideNews();

	engine::Ref<engine::Object> panel;
	engine::Ref<engine::Slider> staminaBar;
	engine::Ref<engine::Object> gathering;
	engine::Ref<engine::Label> numberOfPlayers;
	engine::Ref<engine::Button> beginButton;
	engine::Ref<engine::LocalizedText> hint_;  // what is waited for
	engine::Ref<engine::LocalizedText> news;
	engine::Ref<engine::Object> alone_;  // tells who will come back, in a friend's lobby
	engine::Ref<engine::Session> session_;
	engine::Ref<LobbyLogic::PlayerMovement> playerMovement;

	BOOST_DESCRIBE_CLASS(PlayerControlsLobby, (engine::Component), (), (),
						 (panel, staminaBar, gathering, numberOfPlayers, beginButton, hint_, news, alone_))
};

}  // namespace game
