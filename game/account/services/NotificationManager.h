#pragma once

namespace game {

struct EventData;

// Hands what other players want of this one to whoever looks after friends.
class NotificationManager {
public:
	// Again after the event system's listeners were cleared.
	static void Init();
	static void HandlePubSubMessage(const EventData& data);
};

}  // namespace game
