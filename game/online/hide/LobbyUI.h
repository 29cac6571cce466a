#pragma once

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/session/Session.h"

namespace engine {
class Button;
class InputField;
class Label;
}  // namespace engine

namespace game {

class SessionManager;

// Where players gather for hide-and-seek: one hosts, the others join.
class LobbyUI : public engine::Component {
public:
	void Open();
	void Close();
	void StartGameHost() { StartGame(engine::GameMode::Host); }
	void StartGameClient() { StartGame(engine::GameMode::Client); }
	void CallStartGame();
	void LeaveRoom();

protected:
	void Disabled() override;

private:
	void StartGame(engine::GameMode mode);
	engine::Task<> Connect(engine::GameMode mode);
	void UpdateNumberOfPlayers();
	void Show(engine::Object* panel);

	engine::Asset<engine::Template> _sessionManager;
	engine::Ref<SessionManager> session_;
	engine::Ref<engine::Object> loading;
	engine::Ref<engine::Object> JoinUI;
	engine::Ref<engine::Object> RoomUI;
	engine::Ref<engine::Button> StartGameButton;
	engine::Ref<engine::Label> numberOfPlayers;
	engine::Ref<engine::Label> _roomName;
	engine::Ref<engine::InputField> if_PlayerName;

	BOOST_DESCRIBE_CLASS(LobbyUI, (engine::Component),
						 (Open, Close, StartGameHost, StartGameClient, CallStartGame, LeaveRoom), (),
						 (_sessionManager, loading, JoinUI, RoomUI, StartGameButton, numberOfPlayers, _roomName,
						  if_PlayerName))
};

}  // namespace game
