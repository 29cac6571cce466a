#include "server/Connection.h"

#include "server/Server.h"

namespace server {

Connection::Connection(Server& server, std::function<void(std::string text)> send)
	: server(server), send_(std::move(send)) {
	server.connections_.insert(this);
}

Connection::~Connection() {
	server.connections_.erase(this);
}

void Connection::Receive(std::string_view text) {
	send_(server.Answer(*this, text));
}

}  // namespace server
