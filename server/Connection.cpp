/*
 * Ties one line to the server for as long as the object lives. Incoming text goes to the rooms
 * when it starts with '>', otherwise to the server to be answered; outgoing text queues behind
 * answers that still wait.
 */
#include "server/Connection.h"

#include "server/Server.h"

namespace server {

Connection::Connection(Server& server, std::function<void(std::string text)> send)
	: server(server), send_(std::move(send)) {
	server.connections_.insert(this);
}

Connection::~Connection() {
	server.rooms.Drop(*this);
	server.connections_.erase(this);
	// Waiting entries keep their places but lose the pointer, which would otherwise outlive this
	// object.
	for (auto& waiting : server.waiting_)
		if (waiting.connection == this) waiting.connection = nullptr;
}

void Connection::Forget() {
	server.rooms.LeaveAll(*this);
	account = 0;
	subscriptions.clear();
	presence.clear();
}

void Connection::Receive(std::string_view text) {
	Take(text);
	server.Deliver();
}

void Connection::Take(std::string_view text) {
	if (text.starts_with('>')) return server.rooms.Relay(*this, text.substr(1));
	server.Answer(*this, text);
}

void Connection::Send(std::string text) {
	// Sending at once is right only while nothing waits, or this text would overtake earlier
	// answers.
	if (server.waiting_.empty()) return send_(std::move(text));
	server.waiting_.push_back({this, std::move(text), {}, false});
}

}  // namespace server
