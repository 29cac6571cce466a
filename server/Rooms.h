#pragma once

#include "rules/Protocol.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace server {

class Connection;
class Server;
struct Limits;

// Where players are together: what one says reaches the others. Who does what there is their own business.
// In a game that somebody hosts, whose line drops has some seconds to come back to their place, and hears then what was
// said. Elsewhere the others go on at once.
class Rooms {
public:
	static constexpr const char* Hosted = "Hosted/";  // what the kinds of rooms begin with that keep places
	// What those begin with where whoever comes takes over the rules of those who wait.
	static constexpr const char* Friends = "Friends/";
	// Where strangers meet for a game that begins as soon as there are enough.
	static constexpr const char* Match = "Match/";
	static constexpr const char* Return =
		"Return";  // the kind of room to ask for, with the former one's id as its name
	rules::protocol::EnteredRoom Enter(Connection& line, const std::string& account,
									   const rules::protocol::EnterRoom& request);
	void Leave(Connection& line, const std::string& room);
	void LeaveAll(Connection& line);
	void Drop(Connection& line);  // it is gone without a word
	// Only the one who has been there longest may.
	void Close(Connection& line, const std::string& room);
	rules::protocol::WaitingRooms Waiting(const Connection& line, const std::string& kind) const;

	// "r7 0 Hello"; nothing happens when the line isn't in that room, or its player talks without end.
	void Relay(Connection& line, std::string_view text);
	// Gives up those who were lost for too long, and those who keep others waiting and don't begin. By the clock:
	// somebody may wait for them.
	void Tidy(const Server& server);
	std::size_t Count() const { return rooms_.size(); }

private:
	// What was said while a player is lost. As much as there is room for: whoever comes back asks for the rest.
	class Missed {
	public:
		Missed(engine::Utc since, const Limits& limits, std::size_t& byAll)
			: since(since), limits_(limits), byAll_(byAll) {}
		~Missed() { byAll_ -= weight_; }
		Missed(const Missed&) = delete;
		Missed& operator=(const Missed&) = delete;
		void Add(const std::string& text);

		const engine::Utc since;
		std::vector<std::string> texts;

	private:
		const Limits& limits_;
		std::size_t& byAll_;
		std::size_t weight_ = 0;  // bytes
	};
	struct Seat {
		Connection* line = nullptr;  // none while the player is lost
		std::string account;
		std::unique_ptr<Missed> missed{};  // while that is so
		engine::Utc silentAt{};            // when all that was said will count as heard
	};
	struct Room {
		std::string kind;
		std::string name;
		engine::Json properties;
		int playerLimit = 0;
		bool open = true;
		int lastPlayer = 0;
		std::map<int, Seat> players{};
		engine::Utc unchangedSince{};  // somebody came or went then
	};
	using Place = std::map<std::string, Room>::iterator;

	Place Find(const rules::protocol::EnterRoom& request);
	Place Create(const rules::protocol::EnterRoom& request);
	static int PlayerOf(const Room& room, const Connection& line);
	static bool IsFull(const Room& room) { return static_cast<int>(room.players.size()) >= room.playerLimit; }
	static bool TakesMore(const Room& room);
	// To begin: everybody is there, or nobody else has come for long.
	static bool WaitsForLeader(const Room& room, const Server& server);
	rules::protocol::EnteredRoom ComeBack(Connection& line, const std::string& account, const std::string& id);
	void Remove(Place place, int player, engine::Utc now);
	static void GiveUpSeat(Place place, const std::string& account);
	static rules::protocol::EnteredRoom Describe(Place place, int player);
	static bool MaySay(const Room& room, Seat& seat, std::size_t bytes, const Server& server);
	static void Say(Seat& seat, const std::string& text);
	static void Tell(const std::string& id, Room& room, const char* event, int player);

	std::size_t missedByAll_ = 0;        // bytes
	std::map<std::string, Room> rooms_;  // by their ids
	int count_ = 0;
};

}  // namespace server
