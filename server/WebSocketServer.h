#pragma once

#include "engine/net/Address.h"

#include <memory>

namespace server {

class Server;

// Offers a server to players across the network.
class WebSocketServer {
public:
	// Throws when the address can't be listened on. Port 0 takes any that is free. Behind a proxy all players come from
	// its address; only the one named here is believed when it tells theirs.
	WebSocketServer(Server& server, const engine::Address& address, const std::string& proxy = {});
	~WebSocketServer();

	unsigned short Port() const;

	// Serves until Stop(), which any thread may call.
	void Run();
	void Stop();
	// Ends Run() when the program is asked to end.
	void StopOnSignals();

private:
	class Listener;
	std::unique_ptr<Listener> listener_;
};

}  // namespace server
