#pragma once

#include <string>

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "engine/session/Session.h"
#include "game/online/ConnectionData.h"

namespace game {

// The way into the lobby and out of it. Whoever left it for a game comes back to it.
class LobbyTest : public engine::Component {
public:
	static inline engine::Ref<LobbyTest> Instance;

	void ConnectToLobby() { Connect(*lobbydata); }
	// Of a friend: only those with the code are there.
	void ConnectToPrivateLobby(const std::string& code);
	// Where those of this lobby gather for a game.
	void ConnectToMiniGame();
	void LeaveLobby();
	bool IsInLobby() const;
	bool IsInLobby(const std::string& code) const;

	engine::Event<> OnTryToConnect;
	engine::Event<engine::ShutdownReason> OnConnectionFailed;
	engine::Event<engine::Session&> OnConnectionSucess;
	engine::Event<> OnLeaveLobby;

protected:
	void Created() override;
	void Destroyed() override;

private:
	ConnectionData FriendsLobby(const std::string& code) const;
	void Connect(const ConnectionData& lobby);
	void Enter(engine::Session& runner);
	engine::Routine CloseScreens();
	void Fail(engine::ShutdownReason reason);
	engine::Task<> ReturnToCity();
	void GiveBackTheCity();

	bool returns_ = false;  // from a game
	engine::Asset<ConnectionData> lobbydata;
	engine::Asset<ConnectionData> minigame;
	BOOST_DESCRIBE_CLASS(LobbyTest, (engine::Component), (ConnectToLobby, ConnectToMiniGame, LeaveLobby), (),
						 (lobbydata, minigame))
};

}  // namespace game
