/*
 * Exchanges invitations to friends' lobbies with the backend, and tells through OnLobbyEntered
 * which lobby to go to. Invite notes when each invitation was sent, and HasInvited reads that to
 * take an invitation in return as a yes. activePrivateLobby is the lobby that the player invites
 * to, waitsFor_ the friend's that they accepted, and waitsThere_ one where a guest waits. All of
 * this is static and lasts until it is taken or disposed of.
 */
#include "game/online/PrivateLobbyManager.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/NotificationManager.h"
#include "game/core/Statics.h"
#include "game/online/CodeGenerator.h"
#include "game/online/ConnectionManager.h"
#include "game/online/friends/FriendsManager.h"
#include "rules/PlayerResults.h"
#include "rules/Requests.h"

namespace game {

namespace {

const Statics::Cleaner privateLobbyManagerCleaner([] {
	PrivateLobbyManager::DisposePrivateLobby();
	// DisposePrivateLobby leaves the listeners alone, so they are cleared here.
	PrivateLobbyManager::OnLobbyEntered.Clear();
});

const NotificationManager::Answer joined(rules::PubSubMessageType::LobbyJoin,
										 [](const NotificationManager::Message& message) {
											 PrivateLobbyManager::FriendJoined(message.Payload<rules::LobbyGuest>());
										 });

}  // namespace

engine::Task<bool> PrivateLobbyManager::SendLobbyInvite(rules::FriendMiniProfile friendProfile) {
	// The first invitation makes the code and later ones reuse it, so all guests are asked to the
	// same lobby.
	if (!activePrivateLobby)
		activePrivateLobby = {CodeGenerator::GenerateSecureCode(), PlayFabLogin::LoggedInPlayer->PlayFabId};
	const auto invitation = Invite(std::move(friendProfile.PlayerId), activePrivateLobby->lobbyId);
	co_return co_await invitation;
}

engine::Task<bool> PrivateLobbyManager::CallHere(rules::PrivateLobbyData lobby) {
	// The roles are turned round: the host who invited becomes the invited one, and the code is
	// that of the friends' lobby where the player is now.
	const auto invitation = Invite(std::move(lobby.lobbyHostPlayFabId), ConnectionManager::FriendsLobby());
	co_return co_await invitation;
}

engine::Task<bool> PrivateLobbyManager::Invite(std::string playFabId, std::string lobby) {
	rules::PrivateLobbyInviteRequest invitation;
	invitation.hostId = PlayFabLogin::LoggedInPlayer->PlayFabId;
	// Copied, not moved, because the id is needed again after the answer, as the key in invited_.
	invitation.invitedPlayerId = playFabId;
	invitation.lobbyId = std::move(lobby);
	invitation.playerName = PlayerData::Current().playerName;
	try {
		const auto answer = co_await CloudFunctionsHandler::SendLobbyInvite(invitation);
		const bool sent = CloudFunctionsHandler::Succeeded(answer);
		// Only an invitation that went out is noted. Another one to the same player overwrites the
		// time, so its term starts anew.
		if (sent) invited_[playFabId] = engine::Clock::RealNow();
		co_return sent;
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
	co_return false;
}

engine::Task<bool> PrivateLobbyManager::JoinLobby(rules::PrivateLobbyData lobby) {
	const bool isOwn = activePrivateLobby && activePrivateLobby->lobbyId == lobby.lobbyId;
	// Into the own lobby the player goes at once, and the result is true whatever the backend
	// answers. A friend's lobby is entered only after a yes; a refusal leaves invited_ and
	// waitsFor_ as they were.
	if (isOwn) {
		invited_.clear();
		OnLobbyEntered(lobby.lobbyId);
	}
	const auto answer = Accept(lobby);
	const bool accepted = co_await answer;
	if (isOwn && !accepted) {  // they haven't invited the player, but said yes: they wait there, or have given up
		// Accept was given a copy, so both ids are still here to be moved. Invite also notes the
		// friend in invited_ again, which was cleared above.
		const auto call = Invite(std::move(lobby.lobbyHostPlayFabId), std::move(lobby.lobbyId));
		co_await call;
	}
	if (isOwn) co_return true;
	if (!accepted) co_return false;
	invited_.clear();  // the player has company
	waitsFor_ = lobby;
	OnLobbyEntered(lobby.lobbyId);
	co_return true;
}

engine::Task<bool> PrivateLobbyManager::Accept(rules::PrivateLobbyData lobby) {
	rules::PrivateLobbyInviteRequest acceptance;
	acceptance.hostId = std::move(lobby.lobbyHostPlayFabId);
	acceptance.lobbyId = std::move(lobby.lobbyId);
	try {
		const auto answer = co_await CloudFunctionsHandler::JoinLobby(acceptance);
		co_return CloudFunctionsHandler::Succeeded(answer);
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
	co_return false;
}

bool PrivateLobbyManager::HasInvited(const std::string& playFabId) {
	constexpr double holds = 600;  // seconds
	const auto found = invited_.find(playFabId);
	// Invited at second 100, a player still counts as invited at 699, but no longer at 700.
	return found != invited_.end() && engine::Clock::RealNow() - found->second < holds;
}

// Nobody can be called into a lobby that they haven't invited to.
void PrivateLobbyManager::FriendJoined(const rules::LobbyGuest& guest) {
	// Invited there before the game was begun anew, if it isn't the friend's whom the player has come to.
	if (!activePrivateLobby && guest.lobbyId != waitsFor_.lobbyId) activePrivateLobby = guest;
	// Nobody is taken from other friends, nor from those whom they come back to; but the guest may come over.
	const std::string back = ConnectionManager::FriendsLobbyToReturnTo();
	// With "A" to return to, a guest in "B" makes this true; a guest in "A", or no lobby to return
	// to, makes it false.
	const bool comesBack = !back.empty() && back != guest.lobbyId;
	// The news then becomes an invitation from the guest, which the player may answer, and
	// invited_ is kept. Company in the guest's own lobby is no hindrance, since nobody is left
	// behind.
	if (comesBack || (ConnectionManager::FriendsThere() > 1 && ConnectionManager::FriendsLobby() != guest.lobbyId))
		return FriendsManager::LobbyInviteReceived({guest.lobbyId, guest.playFabId}, guest.playerName);
	// Whoever was invited back has come.
	std::erase_if(FriendsManager::lobbyInvitations,
				  [](const auto& theirs) { return HasInvited(theirs.lobby.lobbyHostPlayFabId); });
	// Must follow the erasing above, which asks HasInvited: with an empty map it would find no
	// invitation to remove.
	invited_.clear();
	// Only a guest in the lobby that the player invites to makes the player move.
	if (!activePrivateLobby || activePrivateLobby->lobbyId != guest.lobbyId) return;
	// Set before the event, so that a listener can already take it.
	waitsThere_ = {guest.lobbyId, guest.playFabId};
	OnLobbyEntered(guest.lobbyId);
}

bool PrivateLobbyManager::IsWaitingFor(const std::string& playFabId) {
	// Having accepted isn't enough: the player must still be in that very lobby, with nobody else
	// there.
	return waitsFor_.lobbyHostPlayFabId == playFabId && waitsFor_.lobbyId == ConnectionManager::FriendsLobby() &&
		   ConnectionManager::FriendsThere() == 1;
}

void PrivateLobbyManager::DisposePrivateLobby() {
	activePrivateLobby.reset();
	invited_.clear();
	waitsThere_.reset();
	waitsFor_ = {};
}

}  // namespace game
