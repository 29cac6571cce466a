#pragma once

#include "engine/session/SessionRules.h"

namespace game {

enum class ConnectionTarget { Lobby, MiniGame };
BOOST_DESCRIBE_ENUM(ConnectionTarget, Lobby, MiniGame)

enum class ConnectionID { PublicLobby, Mini1, Mini2 };
BOOST_DESCRIBE_ENUM(ConnectionID, PublicLobby, Mini1, Mini2)

// A place where players meet: "PublicLobby.connection.json".
struct ConnectionData {
	std::string Name;  // only those who name the same one meet; empty: everybody
	ConnectionID ID = ConnectionID::PublicLobby;
	ConnectionTarget Target = ConnectionTarget::Lobby;
	int MaxClients = 20;
	int SceneIndex = 0;  // the scene's number
	engine::Asset<engine::SessionRules> Rules;
};
BOOST_DESCRIBE_STRUCT(ConnectionData, (), (Name, ID, Target, MaxClients, SceneIndex, Rules))

}  // namespace game

template <>
struct engine::AssetKind<game::ConnectionData> : engine::RecordAsset<game::ConnectionData> {
	static constexpr auto Name = "connection";
};
