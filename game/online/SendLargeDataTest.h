#pragma once

#include <string>

#include "engine/session/NetworkBehaviour.h"

namespace game {

// For developers: sends a long text to whoever leads the session, whose log tells what has arrived.
class SendLargeDataTest : public engine::NetworkBehaviour {
public:
	void Send();

protected:
	bool Accepts(std::string_view, int) const override { return true; }  // everybody may try

private:
	void RpcReceive(const std::string& text);

	int dataSize = 2;  // lines
	BOOST_DESCRIBE_CLASS(SendLargeDataTest, (engine::NetworkBehaviour), (Send), (), (dataSize, RpcReceive))
};

}  // namespace game
