#pragma once

#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "engine/base/Task.h"
#include "rules/Messages.h"

namespace rules {
struct FriendMiniProfile;
}

namespace game {

// The lobby to which the player invites friends. Its code stays the same until it is disposed of.
class PrivateLobbyManager {
public:
	static engine::Task<bool> SendLobbyInvite(rules::FriendMiniProfile friendProfile);
	// The one that the player was invited to.
	static engine::Task<bool> JoinLobby(rules::PrivateLobbyData lobby);
	// Somebody says that they have accepted the player's invitation.
	static void FriendJoined(const rules::PrivateLobbyData& lobby);
	static void DisposePrivateLobby() { activePrivateLobby.reset(); }
	static inline std::optional<rules::PrivateLobbyData> activePrivateLobby;
	// With its code: the player has accepted an invitation, or somebody has accepted the player's.
	static inline engine::Event<const std::string&> OnLobbyEntered;
};

}  // namespace game
