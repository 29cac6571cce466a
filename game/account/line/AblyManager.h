#pragma once

#include <memory>
#include <string>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"

namespace rules {
struct PubSubMessage;
}

namespace game {

class AblyPubSubAdapter;

enum class PresenceStatus { Offline, Online };

// Keeps the signed-in player in touch: messages arrive as GEvent::NotificationRecieved, friends see who is there, and
// the game counts as online while this is connected.
class AblyManager : public engine::Component {
public:
	static constexpr const char* HUB = "Influencer";

	// For the player who is signed in now, in place of an earlier one.
	static void Init();
	static void Dispose();
	static bool IsPlayerConnected();
	// By the friend's backend id.
	static engine::Task<PresenceStatus> HandleFriendPresence(std::string clientId);

	AblyManager();
	~AblyManager() override;

private:
	static void PubSubMessageReceived(const rules::PubSubMessage& message);

	static inline engine::Ref<AblyManager> instance_;
	std::unique_ptr<AblyPubSubAdapter> pubSubAdapter;

	BOOST_DESCRIBE_CLASS(AblyManager, (engine::Component), (), (), ())
};

}  // namespace game
