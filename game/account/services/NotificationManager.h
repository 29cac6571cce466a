#pragma once

#include <functional>
#include <map>

#include "rules/Messages.h"

namespace game {

struct EventData;

// Hands what other players want of this one to whoever looks after it.
class NotificationManager {
public:
	struct Message : rules::PubSubMessage {
		// It comes as an object or as the text of one.
		template <class T>
		T Payload() const {
			T payload;
			engine::ReadJson(message.is_string() ? engine::ParseJsonText(message.get<std::string>()) : message,
							 payload);
			return payload;
		}
	};
	// Whoever looks after a kind of message says so for good:
	//   const NotificationManager::Answer request(PubSubMessageType::FriendRequest, [](const Message& message) { ...
	//   });
	struct Answer {
		Answer(rules::PubSubMessageType type, std::function<void(const Message&)> answer);
	};

	// Again after the event system's listeners were cleared.
	static void Init();
	static void HandlePubSubMessage(const EventData& data);

private:
	static std::map<rules::PubSubMessageType, std::function<void(const Message&)>>& Answers();
};

}  // namespace game
