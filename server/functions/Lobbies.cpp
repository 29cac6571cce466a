/*
 * Carries invitations to private lobbies between friends. They are kept with the invited player,
 * from the host's id to the lobby's id. SendLobbyInvite writes one and tells the invited player;
 * JoinLobby checks it against the request, removes it and tells the host.
 */
#include "rules/Results.h"
#include "server/Call.h"
#include "server/Friends.h"

namespace server {

namespace {

// The last one of each host, by the host's id.
constexpr const char* LobbyInvitations = "LobbyInvitations";

// A player without the record gets an empty map, so that callers can add or search without a
// check.
std::map<std::string, std::string> Invitations(const Player& player) {
	return player.Record<std::map<std::string, std::string>>(LobbyInvitations)
		.value_or(std::map<std::string, std::string>{});
}

rules::ResultBase SendLobbyInvite(Call& call, const rules::PrivateLobbyInviteRequest& request) {
	Player& caller = call.Caller();
	Player& invited = Friends::Other(call, request.invitedPlayerId);
	if (!Friends::Are(call, caller, invited)) return {403, "You can only invite friends", {}};
	if (request.lobbyId.empty() || request.lobbyId.size() > 64) return {400, "No lobby", {}};
	auto invitations = Invitations(invited);
	// A host's new invitation takes the place of the old one: asked to lobby A and then to B, the
	// player can only join B.
	invitations[caller.Id()] = request.lobbyId;
	invited.SetRecord(LobbyInvitations, invitations);
	const rules::LobbyNotification invitation{request.lobbyId, caller.Name().value_or(""), caller.Id()};
	call.Tell(invited, rules::PubSubMessageType::LobbyInvite, invitation);
	return {200, "", {}};
}
const CloudFunction sendLobbyInvite{"SendLobbyInvite", SendLobbyInvite};

rules::ResultBase JoinLobby(Call& call, const rules::PrivateLobbyInviteRequest& request) {
	Player& host = Friends::Other(call, request.hostId);
	// Asked again here, as the friendship may have ended since the invitation.
	if (!Friends::Are(call, call.Caller(), host)) return {403, "The host is no friend of yours", {}};
	auto invitations = Invitations(call.Caller());
	const auto invitation = invitations.find(host.Id());
	// The lobby has to match as well, so an invitation from this host opens no other lobby. The
	// test for end() must stay first, because the second one reads the entry.
	if (invitation == invitations.end() || invitation->second != request.lobbyId)
		return {403, "You aren't invited there", {}};
	invitations.erase(invitation);  // it calls the host once
	call.Caller().SetRecord(LobbyInvitations, invitations);
	const rules::LobbyGuest guest{{request.lobbyId, host.Id()}, call.Caller().Name().value_or(""), call.Caller().Id()};
	call.Tell(host, rules::PubSubMessageType::LobbyJoin, guest);
	return {200, "", {}};
}
const CloudFunction joinLobby{"JoinLobby", JoinLobby};

}  // namespace

}  // namespace server
