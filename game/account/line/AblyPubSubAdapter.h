#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/base/Task.h"

namespace rules {
struct PubSubMessage;
namespace protocol {
struct Push;
}
}  // namespace rules

namespace game {

// One player's place on one channel: hears what is said to everybody and to the player, and is present there.
// It comes back by itself when the line was lost.
class AblyPubSubAdapter : public engine::Referable {
public:
	using MessageReceived = std::function<void(const rules::PubSubMessage&)>;

	void Init(std::string hub, MessageReceived messageReceivedCallback);
	void Leave();

	bool IsConnected() const { return connected_; }
	engine::Task<std::vector<std::string>> Present();  // players' ids

private:
	engine::Task<std::vector<std::string>> AskWhoIsPresent() const;
	engine::Task<> Join();
	void LoseLine();
	void Receive(const rules::protocol::Push& push);

	std::string hub;
	std::string player_;
	std::string session_;
	MessageReceived messageReceivedCallback;
	engine::Task<std::vector<std::string>> present_;  // shared by all who ask before it is answered
	bool connected_ = false;
	int line_ = 0;  // counts the lines that were joined or lost
};

}  // namespace game
