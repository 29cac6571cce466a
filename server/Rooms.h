#pragma once

#include "rules/Protocol.h"

#include <map>
#include <string>
#include <string_view>

namespace server {

class Connection;

// Where players are together: what one says reaches the others. Who does what there is their own business.
class Rooms {
public:
	rules::protocol::EnteredRoom Enter(Connection& line, const rules::protocol::EnterRoom& request);
	void Leave(Connection& line, const std::string& room);
	void LeaveAll(Connection& line);
	// Only the one who has been there longest may.
	void Close(Connection& line, const std::string& room);

	// "r7 0 Hello"; nothing happens when the line isn't in that room.
	void Relay(Connection& line, std::string_view text);

private:
	struct Room {
		std::string kind;
		std::string name;
		engine::Json properties;
		int playerLimit = 0;
		bool open = true;
		int lastPlayer = 0;
		std::map<int, Connection*> players;
	};
	using Place = std::map<std::string, Room>::iterator;

	Place Find(const rules::protocol::EnterRoom& request);
	Place Create(const rules::protocol::EnterRoom& request);
	static int PlayerOf(const Room& room, const Connection& line);
	static void Tell(const std::string& id, const Room& room, const char* event, int player);

	std::map<std::string, Room> rooms_;  // by their ids
	int count_ = 0;
};

}  // namespace server
