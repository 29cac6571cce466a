#include "server/Rooms.h"

#include "server/Call.h"
#include "server/Connection.h"
#include "server/Server.h"

#include <charconv>

namespace server {

using namespace rules::protocol;

namespace {

constexpr int MostPlayers = 32;
constexpr std::size_t LongestSaying = 64 << 10;
constexpr std::size_t LongestRules = 2 << 10;  // what those who meet must have in common
constexpr int MostRooms = 4;                   // for one line at a time

}  // namespace

// --- coming and going

EnteredRoom Rooms::Enter(Connection& line, const EnterRoom& request) {
	if (request.playerLimit < 1 || request.playerLimit > MostPlayers || request.kind.empty())
		throw Refusal("There is no such room", ErrorCode::BadRequest);
	if (request.kind.size() + request.name.size() + engine::JsonText(request.properties).size() > LongestRules)
		throw Refusal("Nobody can keep so many rules", ErrorCode::BadRequest);
	if (std::ranges::count_if(rooms_, [&](const auto& each) { return PlayerOf(each.second, line) != 0; }) >= MostRooms)
		throw Refusal("You are in too many rooms", ErrorCode::BadRequest);
	Place place = request.mayJoin ? Find(request) : rooms_.end();
	if (place == rooms_.end()) {
		if (!request.mayCreate) throw Refusal("Nobody is waiting there", ErrorCode::NotFound, 404);
		place = Create(request);
	}
	auto& [id, room] = *place;
	if (PlayerOf(room, line)) throw Refusal("You are there already");
	EnteredRoom entered{id, room.name, ++room.lastPlayer, {}, room.playerLimit, room.properties};
	for (const auto& [player, other] : room.players) entered.players.push_back(player);
	Tell(id, room, "joined", entered.player);
	room.players[entered.player] = &line;
	return entered;
}

Rooms::Place Rooms::Find(const EnterRoom& request) {
	return std::find_if(rooms_.begin(), rooms_.end(), [&](const auto& each) {
		const Room& room = each.second;
		return room.open && room.kind == request.kind && (request.name.empty() || room.name == request.name) &&
			   room.properties == request.properties && static_cast<int>(room.players.size()) < room.playerLimit;
	});
}

Rooms::Place Rooms::Create(const EnterRoom& request) {
	const std::string id = "r" + std::to_string(++count_);
	const Room room{request.kind, request.name, request.properties, request.playerLimit, true, 0, {}};
	return rooms_.emplace(id, room).first;
}

int Rooms::PlayerOf(const Room& room, const Connection& line) {
	for (const auto& [player, each] : room.players) {
		if (each == &line) return player;
	}
	return 0;
}

void Rooms::Leave(Connection& line, const std::string& id) {
	const auto place = rooms_.find(id);
	const int player = place == rooms_.end() ? 0 : PlayerOf(place->second, line);
	if (!player) return;
	place->second.players.erase(player);
	if (place->second.players.empty()) return void(rooms_.erase(place));
	Tell(id, place->second, "left", player);
}

void Rooms::LeaveAll(Connection& line) {
	std::vector<std::string> ids;
	for (const auto& [id, room] : rooms_) {
		if (PlayerOf(room, line)) ids.push_back(id);
	}
	for (const std::string& id : ids) Leave(line, id);
}

void Rooms::Close(Connection& line, const std::string& id) {
	const auto place = rooms_.find(id);
	if (place == rooms_.end() || place->second.players.begin()->second != &line)
		throw Refusal("This room isn't yours to close");
	place->second.open = false;
}

void Rooms::Tell(const std::string& id, const Room& room, const char* event, int player) {
	const std::string text = engine::ToJsonText(Push{event, id, std::to_string(player), ""});
	for (const auto& [number, line] : room.players) line->Send(text);
}

// --- talking

void Rooms::Relay(Connection& line, std::string_view text) {
	const std::size_t afterRoom = text.find(' ');
	const std::size_t afterPlayer = afterRoom == text.npos ? text.npos : text.find(' ', afterRoom + 1);
	if (afterPlayer == text.npos || text.size() > LongestSaying) return;
	const std::string id(text.substr(0, afterRoom));
	int to = 0;
	std::from_chars(text.data() + afterRoom + 1, text.data() + afterPlayer, to);

	const auto place = rooms_.find(id);
	const int from = place == rooms_.end() ? 0 : PlayerOf(place->second, line);
	if (!from) return;
	const std::string said = fmt::format("<{} {} {}", id, from, text.substr(afterPlayer + 1));
	for (const auto& [player, other] : place->second.players) {
		if (player != from && (to == 0 || to == player)) other->Send(said);
	}
}

// --- the calls

namespace {

EnteredRoom GoIn(Call& call, const EnterRoom& request) {
	return call.connection.server.rooms.Enter(call.connection, request);
}
const Serves goIn{GoIn};

Done GoOut(Call& call, const LeaveRoom& request) {
	call.connection.server.rooms.Leave(call.connection, request.room);
	return {};
}
const Serves goOut{GoOut};

Done LockDoor(Call& call, const CloseRoom& request) {
	call.connection.server.rooms.Close(call.connection, request.room);
	return {};
}
const Serves lockDoor{LockDoor};

}  // namespace

}  // namespace server
