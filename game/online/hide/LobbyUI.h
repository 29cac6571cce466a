/*
 * Declares the screen for a hide-and-seek room. Both start buttons lead to one StartGame that
 * differs only in its mode, and the three Show overrides are how WaitingRoom has it change between
 * entrance, connecting and the list of players. Open and Close in the description are inherited,
 * not declared here.
 */
#pragma once

#include "game/online/WaitingRoom.h"

namespace engine {
class Button;
class InputField;
class Label;
class LocalizedText;
}  // namespace engine

namespace game {

class SessionManager;

// Where players gather for hide-and-seek: one hosts, the others join.
class LobbyUI : public WaitingRoom {
public:
	void StartGameHost() { StartGame(engine::GameMode::Host); }
	void StartGameClient() { StartGame(engine::GameMode::Client); }
	void CallStartGame();
	void LeaveRoom() { Leave(); }

protected:
	void ShowEntrance() override;
	void ShowConnecting() override { Show(loading); }
	void ShowPlayers() override;
	void Frame() override;

private:
	void StartGame(engine::GameMode mode);
	SessionManager* Manager() const;
	void Show(engine::Object* panel);

	engine::Asset<engine::Template> _sessionManager;
	engine::Ref<engine::Object> loading;
	engine::Ref<engine::Object> JoinUI;
	engine::Ref<engine::Object> RoomUI;
	engine::Ref<engine::Button> StartGameButton;
	engine::Ref<engine::Label> numberOfPlayers;
	engine::Ref<engine::Label> _roomName;
	engine::Ref<engine::LocalizedText> hint_;  // what is waited for
	engine::Ref<engine::InputField> if_PlayerName;

	// Reflection knows the members only by this list: a handler or field that is renamed, added or
	// removed must be changed here too.
	BOOST_DESCRIBE_CLASS(LobbyUI, (WaitingRoom),
						 (Open, Close, StartGameHost, StartGameClient, CallStartGame, LeaveRoom), (),
						 (_sessionManager, loading, JoinUI, RoomUI, StartGameButton, numberOfPlayers, _roomName, hint_,
						  if_PlayerName))
};

}  // namespace game
