#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Task.h"
#include "rules/Messages.h"
#include "rules/PlayerResults.h"

namespace rules::protocol {
struct UserDataRecord;
}

namespace game {

// Whom the player knows: open friend requests, friends and whether they are there, and what arrives from them.
// The backend keeps the friendships; requests bring its answer.
class FriendsManager {
public:
	static void InitFriendsData(const std::map<std::string, rules::protocol::UserDataRecord>& readOnlyData);

	// These three bring the answer's code: 200, 409 if they are friends or have asked already, 403 if the other doesn't
	// want to be asked, 429 with too many open requests, 507 with too many friends, 0 without a line.
	static engine::Task<int> AddFriendRequest(std::string playfabId);
	static engine::Task<int> AcceptFriendRequest(std::string playfabId);
	static engine::Task<int> DeclineFriendRequest(std::string playfabId);
	static engine::Task<bool> RemoveFriend(std::string playFabId);
	// Of what a player types: the short code that everybody's profile shows, or a whole id. Empty when nobody has it.
	static engine::Task<std::string> FindPlayer(std::string code);
	// With code 401 and no name when it can't be had.
	static engine::Task<rules::PlayerMiniProfileResult> GetPlayerMiniProfile(std::string playFabId);
	// Empty with code 0 when it can't be had.
	static engine::Task<rules::FriendsMiniProfileResult> GetFriendsListWithData();

	// An open request to or from the player.
	static bool ContainsFriend(const std::string& playfabId) { return friendsData.contains(playfabId); }
	static int OpenRequests();  // of those who still wait for the player's answer
	static bool IsAsked() { return OpenRequests() > 0; }
	static void AddToFriendsData(const std::string& playfabId, int state) { friendsData[playfabId] = state; }
	static inline std::map<std::string, int> friendsData;  // by the other's id: 0 sent, 1 received

	struct LobbyInvitation {
		rules::PrivateLobbyData lobby;
		std::string playerName;  // who invites
		bool told = false;       // to the player
	};
	// Those without an answer. They outlast the city, which is gone while the player is in a mini-game.
	static inline std::vector<LobbyInvitation> lobbyInvitations;
	static bool IsInvitedTo(const std::string& lobby);
	static void LobbyInviteAnswered(const rules::PrivateLobbyData& lobby);

	static void FriendRequestReceived(const std::string& playfabId, const rules::PlayerMiniProfileResult& profile);
	static void FriendRequestAccepted(const rules::FriendMiniProfile& newFriend);
	static void LobbyInviteReceived(const rules::PrivateLobbyData& lobby, const std::string& playerName);
	// With the id of who asks.
	static inline engine::Event<const rules::PlayerMiniProfileResult&, const std::string&> OnFriendRequestReceived;
	static inline engine::Event<const rules::FriendMiniProfile&> OnFriendRequestAccepted;
	// With the name of who invites.
	static inline engine::Event<const rules::PrivateLobbyData&, const std::string&> OnLobbyInviteReceived;
};

}  // namespace game
