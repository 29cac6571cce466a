#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>

namespace server {

class Server;

// The server's end of one line: what it listens to and where it shows its player as present.
// Tells the server when it ends, so it must end before the server does.
class Connection {
public:
	Connection(Server& server, std::function<void(std::string text)> send);
	~Connection();
	Connection(const Connection&) = delete;
	Connection& operator=(const Connection&) = delete;

	// Answers through `send`, before it returns.
	void Receive(std::string_view text);
	// Answers with the server's next Deliver(). Many that come together are stored at the price of one.
	void Take(std::string_view text);
	// Behind the answers that wait.
	void Send(std::string text);

	// Its player has signed out: it hears nothing more and shows nobody as present.
	void Forget();

	std::map<std::string, std::set<std::string>> subscriptions;  // names by channel
	std::map<std::string, std::string> presence;                 // the player's id by channel

	Server& server;
	int64_t account = 0;  // whose session was last used here; 0 before that
	int strangers = 0;    // secrets that it brought and nobody knew
	std::string address;  // where it comes from; empty when that could be anybody

private:
	friend Server;
	std::function<void(std::string text)> send_;
};

}  // namespace server
