#include "rules/Results.h"
#include "server/Call.h"
#include "server/Friends.h"

namespace server {

namespace {

rules::ResultBase SendLobbyInvite(Call& call, const rules::PrivateLobbyInviteRequest& request) {
	Player& caller = call.Caller();
	Player& invited = Friends::Other(call, request.invitedPlayerId);
	if (!Friends::Are(call, caller, invited)) return {403, "You can only invite friends", {}};
	if (request.lobbyId.empty() || request.lobbyId.size() > 64) return {400, "No lobby", {}};
	const rules::LobbyNotification invitation{request.lobbyId, caller.Name().value_or(""), caller.Id()};
	call.Tell(invited, rules::PubSubMessageType::LobbyInvite, invitation);
	return {200, "", {}};
}
const CloudFunction sendLobbyInvite{"SendLobbyInvite", SendLobbyInvite};

rules::ResultBase JoinLobby(Call& call, const rules::PrivateLobbyInviteRequest& request) {
	Player& host = Friends::Other(call, request.hostId);
	if (!Friends::Are(call, call.Caller(), host)) return {403, "The host is no friend of yours", {}};
	if (request.lobbyId.empty() || request.lobbyId.size() > 64) return {400, "No lobby", {}};
	call.Tell(host, rules::PubSubMessageType::LobbyJoin, rules::PrivateLobbyData{request.lobbyId, host.Id()});
	return {200, "", {}};
}
const CloudFunction joinLobby{"JoinLobby", JoinLobby};

}  // namespace

}  // namespace server
