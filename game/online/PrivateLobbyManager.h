#pragma once

#include <map>
#include <optional>
#include <string>
#include <utility>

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
	// Instead: who invites comes to the friend's lobby that the player is in.
	static engine::Task<bool> CallHere(rules::PrivateLobbyData lobby);
	// Whom the player has invited a while ago, so that an invitation of theirs is a yes.
	static bool HasInvited(const std::string& playFabId);
	// Somebody says that they have accepted the player's invitation.
	static void FriendJoined(const rules::LobbyGuest& guest);
	// Alone where they invited the player to, who therefore follows them elsewhere.
	static bool IsWaitingFor(const std::string& playFabId);
	static void DisposePrivateLobby();
	static inline std::optional<rules::PrivateLobbyData> activePrivateLobby;
	// With its code: the player has accepted an invitation, or somebody has accepted the player's.
	static inline engine::Event<const std::string&> OnLobbyEntered;
	// Where somebody waits who accepted while the player was out of the city, and who.
	static std::optional<rules::PrivateLobbyData> TakeLobbyToGoTo() { return std::exchange(waitsThere_, std::nullopt); }

private:
	static engine::Task<bool> Invite(std::string playFabId, std::string lobby);
	static engine::Task<bool> Accept(rules::PrivateLobbyData lobby);
	static inline std::map<std::string, double> invited_;  // and when, in seconds of real time
	static inline std::optional<rules::PrivateLobbyData> waitsThere_;
	static inline rules::PrivateLobbyData waitsFor_;  // who invited the player, and to where
};

}  // namespace game
