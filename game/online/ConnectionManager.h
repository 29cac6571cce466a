#pragma once

#include <functional>
#include <optional>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "engine/session/Session.h"
#include "game/core/ScenesGroup.h"
#include "game/online/ConnectionData.h"

namespace game {

// One of the two sessions that a player can be in.
struct ConnectionContainer {
	engine::Ref<engine::Session> Runner;
	ConnectionData ActiveConnection;
	bool Connects = false;  // until its session runs
	bool IsConnecting() const { return Runner && Connects; }
	bool IsRunning() const { return Runner && Runner->IsRunning(); }
};

// Brings the player into the lobby and from there into mini-games: there may be a session of each. Who comes out of a
// game finds the lobby again that they left for it.
class ConnectionManager : public engine::Component {
public:
	static inline engine::Ref<ConnectionManager> Instance;

	using OnInitialized = std::function<void(engine::Session& runner)>;
	using OnFailed = std::function<void(engine::ShutdownReason reason)>;
	// One at a time: while it connects, further calls do nothing. Both may be empty.
	engine::Task<> ConnectToRunner(ConnectionData connectionData, OnInitialized onInitialized = {},
								   OnFailed onFailed = {});
	bool IsConnecting() const { return _lobbyConnection.IsConnecting() || _miniGameConnection.IsConnecting(); }
	void ShutdownRunner(ConnectionContainer& container);
	// All players of the mini-game's session leave the lobby and go where it is played.
	void LoadDungeonLevel();
	bool IsMultiplayerHost() const;

	ConnectionContainer& GetLobbyConnection() { return _lobbyConnection; }
	ConnectionContainer& GetMiniGameConnection() { return _miniGameConnection; }

	// Of those who gathered in the lobby, when others have ended that before the game began.
	engine::Event<engine::ShutdownReason> GatheringLost;

	// The code of the friend's lobby that the player is in; empty elsewhere.
	static std::string FriendsLobby();
	// Of the one that a player comes back to who has left it for a game.
	static std::string FriendsLobbyToReturnTo();
	static int FriendsThere();  // the player included; 0 elsewhere
	// Whoever gathered there for a game doesn't go there any more, unless it has begun.
	void LeaveLobby();
	void LeaveLobbyForGame();
	std::optional<ConnectionData> TakeLobbyToReturnTo() { return std::exchange(returnsTo_, std::nullopt); }

protected:
	void Created() override;
	void Frame() override;

private:
	void OnDungeonShutdown(engine::ShutdownReason reason);

	engine::Asset<LevelLoading::ScenesGroup> city_;
	ConnectionContainer _lobbyConnection;
	ConnectionContainer _miniGameConnection;
	bool inDungeon_ = false;
	std::optional<ConnectionData> returnsTo_;

	BOOST_DESCRIBE_CLASS(ConnectionManager, (engine::Component), (LoadDungeonLevel), (), (city_))
};

}  // namespace game
