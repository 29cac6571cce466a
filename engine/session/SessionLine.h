#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Task.h"

namespace engine {

enum class ShutdownReason {
	Ok,
	GameNotFound,
	GameIsFull,
	DisconnectedByServer,
	ConnectionLost,
	ConnectionRefused,
	NobodyBegins,      // who leads
	LocalDidNotBegin,  // though they lead
	PlaysElsewhere     // the same player, at another machine
};
BOOST_DESCRIBE_ENUM(ShutdownReason, Ok, GameNotFound, GameIsFull, DisconnectedByServer, ConnectionLost,
					ConnectionRefused, NobodyBegins, LocalDidNotBegin, PlaysElsewhere)

// What players must have in common to meet.
struct SessionRoom {
	std::string kind;
	std::string name{};  // empty: any
	Json properties = nullptr;
	int playerLimit = 2;
	bool mayJoin = true;
	bool mayCreate = true;
	bool isHosted = false;
};

// How a session's players reach each other. Whoever has a line to a server gives one to Session::UseLines().
// Everything is called on the main thread, and nothing from inside Send().
class SessionLine {
public:
	struct Entered {
		std::string name;
		int player = 0;            // the own number; the first is 1, and none is given twice
		std::vector<int> players;  // the others who are there
		int playerLimit = 0;
		Json properties;
	};

	virtual ~SessionLine() = default;
	// Empty when there is nobody to join; throws when nobody can be reached.
	virtual Task<std::optional<Entered>> Enter(SessionRoom room) = 0;
	virtual void Leave() = 0;
	virtual void CloseToNewcomers() = 0;
	virtual void Send(int player, const std::string& text) = 0;  // 0: to all others

	std::function<void(int player, const std::string& text)> received;
	std::function<void(int player)> joined;
	std::function<void(int player)> left;
	std::function<void(ShutdownReason reason)> lost;
	std::function<void()> returned;  // after a while without a line, in which something may have got lost
};

}  // namespace engine
