#pragma once

#include "engine/base/DateTime.h"
#include "engine/net/Link.h"

#include <deque>
#include <memory>
#include <string>

namespace server {

class Connection;
class Server;

// A line into a server in this very process. It behaves like one across the network: an answer comes with a later
// Poll(), and the server's `trouble` can slow it down or cut it.
class LocalLink : public engine::Link {
public:
	explicit LocalLink(Server& server);
	~LocalLink() override;

	void Send(std::string text) override;
	void Poll() override;
	void Close() override;
	bool IsOpen() const override { return connection_ != nullptr; }

private:
	struct Delivery {
		engine::Utc due;
		std::string text;
	};

	void Carry(const std::string& text);
	void Drop(const std::string& reason);

	Server& server_;
	std::unique_ptr<Connection> connection_;
	std::deque<std::string> sent_;
	std::deque<Delivery> deliveries_;
	std::string dropped_;  // why, until somebody was told
};

}  // namespace server
