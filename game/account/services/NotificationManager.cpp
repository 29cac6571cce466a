#include "game/account/services/NotificationManager.h"

#include "engine/base/Log.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/online/FriendsManager.h"
#include "game/online/PrivateLobbyManager.h"
#include "rules/Messages.h"
#include "rules/PlayerResults.h"

namespace game {

namespace {

// The payload comes as an object or as the text of one.
template <class T>
T Payload(const rules::PubSubMessage& message) {
	T payload;
	if (message.message.is_string())
		engine::ReadJson(engine::ParseJsonText(message.message.get<std::string>()), payload);
	else
		engine::ReadJson(message.message, payload);
	return payload;
}

}  // namespace

void NotificationManager::Init() {
	GlobalEventSystem& events = *GlobalEventSystem::Instance;
	events.Listen(GEvent::NotificationRecieved, &events, &NotificationManager::HandlePubSubMessage);
}

void NotificationManager::HandlePubSubMessage(const EventData& data) {
	const auto message = rules::PubSubMessage::FromJson(data.stringData);
	switch (message.type) {
		case rules::PubSubMessageType::FriendRequest: {
			const auto sender = Payload<rules::FriendMiniProfile>(message);
			rules::PlayerMiniProfileResult profile;
			profile.FollowersAmount = sender.FollowersAmount;
			profile.PlayerLevel = sender.PlayerLevel;
			profile.PlayerName = sender.PlayerName;
			FriendsManager::FriendRequestReceived(sender.PlayerId, profile);
			break;
		}
		case rules::PubSubMessageType::FriendAccepted:
			FriendsManager::FriendRequestAccepted(Payload<rules::FriendMiniProfile>(message));
			break;
		case rules::PubSubMessageType::LobbyInvite: {
			const auto invite = Payload<rules::LobbyNotification>(message);
			FriendsManager::LobbyInviteReceived({invite.lobbyId, invite.playFabId}, invite.playerName);
			break;
		}
		case rules::PubSubMessageType::LobbyJoin:
			PrivateLobbyManager::FriendJoined(Payload<rules::PrivateLobbyData>(message));
			break;
	}
}

}  // namespace game
