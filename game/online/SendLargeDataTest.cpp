/*
 * Sends dataSize lines of random numbers to the peer with authority, which logs who sent them and
 * how much came. The two sizes in the logs can be compared.
 */
#include "game/online/SendLargeDataTest.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/session/Session.h"

namespace game {

REGISTER_COMPONENT(SendLargeDataTest);

void SendLargeDataTest::Send() {
	std::string text;
	for (int line = 0; line < dataSize; ++line) text += fmt::format("{}\n", engine::Random::Below(100));
	engine::Log::Info("Sends {} bytes", text.size());
	// The method is called by its name as text, so renaming it means changing this string too.
	CallOn(Peers::Authority, "RpcReceive", text);
}

void SendLargeDataTest::RpcReceive(const std::string& text) {
	engine::Log::Info("Player {} has sent {} bytes: {}", Session().Caller(), text.size(), engine::ToJsonText(text));
}

}  // namespace game
