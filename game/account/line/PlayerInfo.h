#pragma once

#include <optional>
#include <string>

#include "rules/Protocol.h"

namespace game {

// The signed-in session.
struct PlayerInfo {
	rules::protocol::Entity Entity;
	std::string EntityToken;
	std::string PlayFabId;
	std::string SessionTicket;
	std::optional<rules::protocol::Location> Location;  // where the player's profile says they live
};

// Who a call to the backend comes from. All empty when nobody is signed in.
struct PlayFabAuthenticationContext {
	std::string EntityToken;
	std::string ClientSessionTicket;
	std::string EntityId;
	std::string EntityType;
	std::string PlayFabId;
};

}  // namespace game
