#pragma once

#include <functional>

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/session/Session.h"
#include "game/online/ConnectionData.h"

namespace game {

class App;

// One of the two sessions that a player can be in.
struct ConnectionContainer {
	engine::Ref<engine::Session> Runner;
	ConnectionData ActiveConnection;
	engine::Ref<game::App> App;  // with the one who spawned it
	bool IsRunning() const { return Runner && Runner->IsRunning(); }
};

// Brings the player into the lobby and from there into mini-games: there may be a session of each. Who is thrown out
// of a mini-game comes back to the lobby.
class ConnectionManager : public engine::Component {
public:
	static inline engine::Ref<ConnectionManager> Instance;

	using OnInitialized = std::function<void(engine::Session& runner)>;
	using OnFailed = std::function<void(engine::ShutdownReason reason)>;
	// One at a time: while it connects, further calls do nothing. Both may be empty.
	engine::Task<> ConnectToRunner(ConnectionData connectionData, OnInitialized onInitialized = {},
								   OnFailed onFailed = {});
	void ShutdownRunner(ConnectionContainer& container);
	// All players of the mini-game's session leave the lobby and go where it is played.
	void LoadDungeonLevel();
	bool IsMultiplayerHost() const;

	ConnectionContainer& GetLobbyConnection() { return _lobbyConnection; }
	ConnectionContainer& GetMiniGameConnection() { return _miniGameConnection; }

protected:
	void Created() override;

private:
	void OnDungeonShutdown(engine::ShutdownReason reason);

	std::string _app;  // its template
	engine::Asset<ConnectionData> _defaultLobby;
	ConnectionContainer _lobbyConnection;
	ConnectionContainer _miniGameConnection;
	bool connecting = false;

	BOOST_DESCRIBE_CLASS(ConnectionManager, (engine::Component), (LoadDungeonLevel), (), (_app, _defaultLobby))
};

}  // namespace game
