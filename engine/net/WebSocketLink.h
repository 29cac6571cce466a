#pragma once

#include "engine/net/Link.h"

#include <memory>
#include <string>

namespace engine {

// A line across the network, encrypted for "wss://". Its work is done on a thread of its own; what comes of it waits
// for Poll().
class WebSocketLink : public Link {
public:
	// Begins to connect. Throws std::invalid_argument for what is no address; a wrong one closes the line.
	explicit WebSocketLink(const std::string& address);
	~WebSocketLink() override;

	void Send(std::string text) override;
	void Poll() override;
	void Close() override;
	bool IsOpen() const override;

private:
	class Line;
	template <class Socket>
	class Worker;
	std::unique_ptr<Line> line_;
};

}  // namespace engine
