#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Json.h"

#include <boost/describe.hpp>

#include <string>

// What the backend tells players without being asked: the data of a "message" push.
namespace rules {

inline constexpr const char* InfluencerChannel = "Influencer";

enum class PubSubMessageType { FriendRequest, LobbyInvite, LobbyJoin, FriendAccepted };
BOOST_DESCRIBE_ENUM(PubSubMessageType, FriendRequest, LobbyInvite, LobbyJoin, FriendAccepted)

struct PubSubMessage {
	PubSubMessageType type = PubSubMessageType::FriendRequest;
	engine::Json message;  // FriendMiniProfile, LobbyNotification or LobbyGuest; an object or its JSON text
	engine::Utc timestamp;

	static std::string ToJson(const PubSubMessage& message) { return engine::ToJsonText(message); }
	static PubSubMessage FromJson(const std::string& text) { return engine::ParseJson<PubSubMessage>(text); }
};
BOOST_DESCRIBE_STRUCT(PubSubMessage, (), (type, message, timestamp))

struct LobbyNotification {
	std::string lobbyId;
	std::string playerName;  // of who invites
	std::string playFabId;   // of who invites, and hosts
};
BOOST_DESCRIBE_STRUCT(LobbyNotification, (), (lobbyId, playerName, playFabId))

struct PrivateLobbyData {
	std::string lobbyId;
	std::string lobbyHostPlayFabId;
};
BOOST_DESCRIBE_STRUCT(PrivateLobbyData, (), (lobbyId, lobbyHostPlayFabId))

// Who has come there.
struct LobbyGuest : PrivateLobbyData {
	std::string playerName;
	std::string playFabId;
};
BOOST_DESCRIBE_STRUCT(LobbyGuest, (PrivateLobbyData), (playerName, playFabId))

}  // namespace rules
