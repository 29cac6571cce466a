/*
 * Keeps the open friend requests and lobby invitations in static memory and brings them in line
 * with the backend. The account's payload fills the requests and login drops the invitations;
 * after that, incoming messages and the answers to the player's own requests change them. The
 * three Answer objects turn messages into calls of the matching method, which updates the stored
 * data before it fires its event, so listeners find the new state. Cloud calls about friendships
 * come down to a response code, where 0 stands for no usable answer.
 */
#include "game/online/friends/FriendsManager.h"

#include "engine/base/Log.h"
#include "game/account/line/AblyManager.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/account/line/PlayFabDataManager.h"
#include "game/account/services/NotificationManager.h"
#include "game/core/Statics.h"
#include "game/online/PrivateLobbyManager.h"
#include "rules/DataKeys.h"
#include "rules/PlayerResults.h"
#include "rules/Protocol.h"

namespace game {

namespace {

// Static members keep their contents and listeners until something empties them, so each new one
// needs a line here.
const Statics::Cleaner friendsManagerCleaner([] {
	FriendsManager::friendsData.clear();
	FriendsManager::lobbyInvitations.clear();
	FriendsManager::OnFriendRequestReceived.Clear();
	FriendsManager::OnFriendRequestAccepted.Clear();
	FriendsManager::OnLobbyInviteReceived.Clear();
});

const PlayFabDataManager::AtLogin others([](rules::protocol::PlayerInfoPayload) -> engine::Task<> {
	FriendsManager::lobbyInvitations.clear();  // another account's
	PrivateLobbyManager::DisposePrivateLobby();
	co_return;
});

const PlayFabDataManager::OfAccount friends([](rules::protocol::PlayerInfoPayload payload) -> engine::Task<> {
	FriendsManager::InitFriendsData(payload.readOnlyData);
	co_return;
});

using Message = NotificationManager::Message;

const NotificationManager::Answer request(rules::PubSubMessageType::FriendRequest, [](const Message& message) {
	const auto sender = message.Payload<rules::FriendMiniProfile>();
	rules::PlayerMiniProfileResult profile;
	profile.FollowersAmount = sender.FollowersAmount;
	profile.PlayerLevel = sender.PlayerLevel;
	profile.PlayerName = sender.PlayerName;
	FriendsManager::FriendRequestReceived(sender.PlayerId, profile);
});

const NotificationManager::Answer accepted(rules::PubSubMessageType::FriendAccepted, [](const Message& message) {
	FriendsManager::FriendRequestAccepted(message.Payload<rules::FriendMiniProfile>());
});

const NotificationManager::Answer invitation(rules::PubSubMessageType::LobbyInvite, [](const Message& message) {
	const auto invite = message.Payload<rules::LobbyNotification>();
	FriendsManager::LobbyInviteReceived({invite.lobbyId, invite.playFabId}, invite.playerName);
});

// Both an exception and a missing result end as 0, so callers need only compare with 200 and
// handle no errors themselves.
engine::Task<int> CodeOf(CloudFunctionsHandler::Answer<rules::ResultBase> answer) {
	try {
		const auto result = co_await answer;
		if (result) co_return result->responseCode;
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
	co_return 0;
}

// The player must not be asked again, even if they have closed the request's page meanwhile.
engine::Task<int> Answered(std::string playfabId, CloudFunctionsHandler::Answer<rules::ResultBase> answer) {
	const auto result = CodeOf(std::move(answer));
	const int code = co_await result;
	// Any other code keeps the request, so that it can be answered again.
	if (code == 200) FriendsManager::friendsData.erase(playfabId);
	co_return code;
}

}  // namespace

void FriendsManager::InitFriendsData(const std::map<std::string, rules::protocol::UserDataRecord>& readOnlyData) {
	// Cleared first, so that an account without a record starts empty. A value of {"a":0,"b":1}
	// gives one request sent to a and one received from b.
	friendsData.clear();
	const auto found = readOnlyData.find(rules::PlayerReadonlyDataKeys::FriendsData);
	if (found != readOnlyData.end()) friendsData = engine::ParseJson<std::map<std::string, int>>(found->second.value);
}

engine::Task<int> FriendsManager::AddFriendRequest(std::string playfabId) {
	// Read before the wait, as a message may change friendsData meanwhile. On 200 an entry found
	// here is erased and an unknown id is stored with 0; any other code changes nothing.
	const bool hasAsked = ContainsFriend(playfabId);  // then they are friends at once
	const auto request = CodeOf(CloudFunctionsHandler::SendFriendRequest(playfabId));
	const int code = co_await request;
	if (code == 200) hasAsked ? void(friendsData.erase(playfabId)) : AddToFriendsData(playfabId, 0);
	co_return code;
}

engine::Task<int> FriendsManager::AcceptFriendRequest(std::string playfabId) {
	// The id is copied into both arguments; moving it into one could empty it before the other
	// reads it, as their order of evaluation is unspecified.
	return Answered(playfabId, CloudFunctionsHandler::AcceptFriendRequest(playfabId));
}

engine::Task<int> FriendsManager::DeclineFriendRequest(std::string playfabId) {
	return Answered(playfabId, CloudFunctionsHandler::DeclineFriendRequest(playfabId));
}

engine::Task<bool> FriendsManager::RemoveFriend(std::string playFabId) {
	const auto result = CodeOf(CloudFunctionsHandler::RemoveFriend(std::move(playFabId)));
	const int code = co_await result;
	co_return code == 200;
}

engine::Task<std::string> FriendsManager::FindPlayer(std::string code) {
	constexpr std::size_t longestCode = 8;
	// Typed " ab 12c " becomes "AB12C" and is looked up; anything still longer than 8 is returned
	// as the id itself, without asking the server. Errors from the lookup reach the caller.
	std::erase_if(code, [](unsigned char letter) { return std::isspace(letter); });
	for (char& letter : code) letter = static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
	if (code.empty() || code.size() > longestCode) co_return code;
	const rules::protocol::FindPlayerByShortCode search{code};
	const auto answer = PlayFabBridge::AsyncPlayFabMethod(search);
	const auto found = co_await answer;
	co_return found.playFabId;
}

engine::Task<rules::PlayerMiniProfileResult> FriendsManager::GetPlayerMiniProfile(std::string playFabId) {
	rules::PlayerMiniProfileResult profile;
	// Stands unless an answer replaces it, so a null result and an exception look alike to
	// callers.
	profile.ResponseCode = 401;
	try {
		const auto result = co_await CloudFunctionsHandler::GetPlayerProfileInfo(std::move(playFabId));
		if (result) profile = *result;
	} catch (const std::exception& error) {
		engine::Log::Error("Failed to retrieve player profile: {}", error.what());
	}
	co_return profile;
}

engine::Task<rules::FriendsMiniProfileResult> FriendsManager::GetFriendsListWithData() {
	rules::FriendsMiniProfileResult list;
	try {
		const auto result = co_await CloudFunctionsHandler::GetFriendsList();
		if (!result) co_return list;
		list = *result;
		std::vector<engine::Task<PresenceStatus>> answers;  // together: on a slow line each would take its time
		// The answer at i belongs to the friend at i, so both lists must keep their order and
		// length until the loop below ends.
		for (const auto& player : list.friends) answers.push_back(AblyManager::HandleFriendPresence(player.PlayerId));
		for (std::size_t i = 0; i < answers.size(); ++i) {
			const PresenceStatus presence = co_await answers[i];
			list.friends[i].Status = static_cast<int>(presence);
		}
	} catch (const std::exception& error) {
		engine::Log::Error("Failed to retrieve player profile: {}", error.what());
		// If a presence check throws, the friends already fetched are dropped too, so a list with
		// only some states filled in never gets out.
		list = {};
	}
	co_return list;
}

int FriendsManager::OpenRequests() {
	return static_cast<int>(std::ranges::count(friendsData | std::views::values, 1));
}

void FriendsManager::FriendRequestReceived(const std::string& playfabId,
										   const rules::PlayerMiniProfileResult& profile) {
	AddToFriendsData(playfabId, 1);
	OnFriendRequestReceived(profile, playfabId);
}

void FriendsManager::FriendRequestAccepted(const rules::FriendMiniProfile& newFriend) {
	friendsData.erase(newFriend.PlayerId);
	OnFriendRequestAccepted(newFriend);
}

void FriendsManager::LobbyInviteReceived(const rules::PrivateLobbyData& lobby, const std::string& playerName) {
	LobbyInviteAnswered(lobby);  // once more is enough
	// Stored before the event, because a listener may answer at once and LobbyInviteAnswered has
	// to find the entry.
	lobbyInvitations.push_back({lobby, playerName});
	OnLobbyInviteReceived(lobby, playerName);
}

bool FriendsManager::IsInvitedTo(const std::string& lobby) {
	return std::ranges::any_of(lobbyInvitations, [&](const auto& open) { return open.lobby.lobbyId == lobby; });
}

void FriendsManager::LobbyInviteAnswered(const rules::PrivateLobbyData& lobby) {
	// The argument must not refer to an element of lobbyInvitations, as erasing moves the elements
	// while they are still being compared with it.
	std::erase_if(lobbyInvitations, [&](const auto& open) { return open.lobby.lobbyId == lobby.lobbyId; });
}

}  // namespace game
