#include "server/Connection.h"

#include "server/Server.h"

namespace server {

Connection::Connection(Server& server, std::function<void(std::string text)> send)
	: server(server), send_(std::move(send)) {
	server.connections_.insert(this);
}

Connection::~Connection() {
	server.rooms.LeaveAll(*this);
	server.connections_.erase(this);
}

void Connection::Forget() {
	server.rooms.LeaveAll(*this);
	subscriptions.clear();
	presence.clear();
}

void Connection::Receive(std::string_view text) {
	if (text.starts_with('>')) return server.rooms.Relay(*this, text.substr(1));
	send_(server.Answer(*this, text));
}

}  // namespace server
