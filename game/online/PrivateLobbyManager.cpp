#include "game/online/PrivateLobbyManager.h"

#include "engine/base/Log.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/NotificationManager.h"
#include "game/core/Statics.h"
#include "game/online/CodeGenerator.h"
#include "rules/PlayerResults.h"
#include "rules/Requests.h"

namespace game {

namespace {

const Statics::Cleaner privateLobbyManagerCleaner([] {
	PrivateLobbyManager::DisposePrivateLobby();
	PrivateLobbyManager::OnLobbyEntered.Clear();
});

const NotificationManager::Answer joined(rules::PubSubMessageType::LobbyJoin,
										 [](const NotificationManager::Message& message) {
											 PrivateLobbyManager::FriendJoined(
												 message.Payload<rules::PrivateLobbyData>());
										 });

}  // namespace

engine::Task<bool> PrivateLobbyManager::SendLobbyInvite(rules::FriendMiniProfile friendProfile) {
	if (!activePrivateLobby)
		activePrivateLobby = {CodeGenerator::GenerateSecureCode(), PlayFabLogin::LoggedInPlayer->PlayFabId};
	rules::PrivateLobbyInviteRequest invitation;
	invitation.hostId = activePrivateLobby->lobbyHostPlayFabId;
	invitation.invitedPlayerId = friendProfile.PlayerId;
	invitation.lobbyId = activePrivateLobby->lobbyId;
	invitation.playerName = PlayerData::Current().playerName;
	try {
		const auto answer = co_await CloudFunctionsHandler::SendLobbyInvite(invitation);
		co_return CloudFunctionsHandler::Succeeded(answer);
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
	co_return false;
}

engine::Task<bool> PrivateLobbyManager::JoinLobby(rules::PrivateLobbyData lobby) {
	rules::PrivateLobbyInviteRequest acceptance;
	acceptance.hostId = lobby.lobbyHostPlayFabId;
	acceptance.lobbyId = lobby.lobbyId;
	try {
		const auto answer = co_await CloudFunctionsHandler::JoinLobby(acceptance);
		if (!CloudFunctionsHandler::Succeeded(answer)) co_return false;
		OnLobbyEntered(lobby.lobbyId);
		co_return true;
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
	co_return false;
}

// Nobody can be called into a lobby that they haven't invited to.
void PrivateLobbyManager::FriendJoined(const rules::PrivateLobbyData& lobby) {
	if (activePrivateLobby && activePrivateLobby->lobbyId == lobby.lobbyId) OnLobbyEntered(lobby.lobbyId);
}

}  // namespace game
