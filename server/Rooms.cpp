/*
 * Keeps the rooms in which players meet, and passes on what they say. The calls at the end bring
 * players in and out, Relay carries their talk, and Drop and Tidy deal with lines that are lost
 * and leaders who don't begin. Players are numbered in the order they come, so the first in a
 * room's map is its leader. A seat has either a line or, while its player is lost, a store of
 * missed texts; Say relies on that.
 */
#include "server/Rooms.h"

#include "server/Call.h"
#include "server/Connection.h"
#include "server/Server.h"

#include <charconv>

namespace server {

using namespace rules::protocol;

namespace {

// Whoever is sent out hears why.
std::string News(const char* event, const std::string& id, int player, const char* why = "") {
	return engine::ToJsonText(Push{event, id, std::to_string(player), why});
}

}  // namespace

// --- coming and going

EnteredRoom Rooms::Enter(Connection& line, const std::string& account, const EnterRoom& request) {
	const Limits& limits = line.server.GetOptions().limits;
	// A return names a room by its id and takes an old seat, so the checks for new entries below
	// don't apply.
	if (request.kind == Return) return ComeBack(line, account, request.name);
	if (request.playerLimit < 1 || request.playerLimit > limits.playersOfARoom || request.kind.empty())
		throw Refusal("There is no such room", ErrorCode::BadRequest);
	if (request.kind.size() + request.name.size() + engine::JsonText(request.properties).size() > limits.longestRules)
		throw Refusal("Nobody can keep so many rules", ErrorCode::BadRequest);
	if (std::ranges::count_if(rooms_, [&](const auto& each) { return PlayerOf(each.second, line) != 0; }) >=
		limits.roomsOfALine)
		throw Refusal("You are in too many rooms", ErrorCode::BadRequest);
	Place place = request.mayJoin ? Find(request) : rooms_.end();
	if (place == rooms_.end()) {
		if (!request.mayCreate) throw Refusal("Nobody is waiting there", ErrorCode::NotFound, 404);
		place = Create(request);
	}
	Room& room = place->second;
	// Must come before GiveUpSeat, which finds seats by account and would throw out this very
	// line.
	if (PlayerOf(room, line)) throw Refusal("You are there already");
	GiveUpSeat(place, account);
	// Numbers start at 1 and are not given again within a room, which leaves 0 free for "nobody"
	// in PlayerOf and "everybody" in Relay.
	const int player = ++room.lastPlayer;
	// Told before the newcomer is seated, so that they don't hear of their own arrival.
	Tell(place->first, room, "joined", player);
	room.players[player] = {&line, account};
	room.unchangedSince = line.server.Now();
	return Describe(place, player);
}

// Whoever comes by another line leaves their former seat, and that line hears it, too.
void Rooms::GiveUpSeat(Place place, const std::string& account) {
	auto& [id, room] = *place;
	const auto former = std::ranges::find(
		room.players, account, [](const auto& each) -> const auto& { return each.second.account; });
	if (former == room.players.end()) return;
	// Without its host a hosted room would end, so a second line of the host is refused instead of
	// taking over.
	if (room.kind.starts_with(Hosted) && former == room.players.begin()) throw Refusal("You lead this game already");
	// Copied, because the number is still needed once the seat is erased.
	const int player = former->first;
	Say(former->second, News("left", id, player, "elsewhere"));
	room.players.erase(former);
	Tell(id, room, "left", player);
}

EnteredRoom Rooms::ComeBack(Connection& line, const std::string& account, const std::string& id) {
	const auto place = rooms_.find(id);
	if (place != rooms_.end()) {
		for (auto& [player, seat] : place->second.players) {
			// The seat is found by account, and its old line needn't be gone yet: the new one
			// simply replaces it. The player keeps their number.
			if (seat.account != account || seat.line == &line) continue;
			seat.line = &line;
			// Takes the store out of the seat; when it is destroyed at the end of this block, its
			// bytes are taken off the count shared by all rooms.
			if (const auto missed = std::exchange(seat.missed, nullptr)) {
				for (std::string& text : missed->texts) line.Send(std::move(text));
			}
			return Describe(place, player);
		}
	}
	throw Refusal("The others have gone on without you", ErrorCode::NotFound, 404);
}

EnteredRoom Rooms::Describe(Place place, int player) {
	const auto& [id, room] = *place;
	EnteredRoom entered{id, room.name, player, {}, room.playerLimit, room.properties};
	for (const auto& [other, seat] : room.players) {
		if (other != player) entered.players.push_back(other);
	}
	return entered;
}

Rooms::Place Rooms::Find(const EnterRoom& request) {
	// The first match in the order of the ids as text, where "r10" stands before "r9", so it isn't
	// always the oldest room. An empty name fits any room, and friends' rooms are matched without
	// comparing rules or size.
	return std::find_if(rooms_.begin(), rooms_.end(), [&](const auto& each) {
		const Room& room = each.second;
		return TakesMore(room) && room.kind == request.kind && (request.name.empty() || room.name == request.name) &&
			   (room.kind.starts_with(Friends) ||
				(room.properties == request.properties && room.playerLimit == request.playerLimit));
	});
}

// Nobody waits for a leader who is lost.
bool Rooms::TakesMore(const Room& room) {
	// Needs at least one player in the room. Create makes an empty one, which Enter fills at once.
	return room.open && room.players.begin()->second.line && !IsFull(room);
}

WaitingRooms Rooms::Waiting(const Connection& line, const std::string& kind) const {
	constexpr std::size_t most = 5;
	WaitingRooms waiting;
	for (const auto& [id, room] : rooms_) {
		if (room.kind == kind && TakesMore(room) && !PlayerOf(room, line) && waiting.properties.size() < most)
			waiting.properties.push_back(room.properties);
	}
	return waiting;
}

Rooms::Place Rooms::Create(const EnterRoom& request) {
	const std::string id = "r" + std::to_string(++count_);
	Room room{request.kind, request.name, request.properties, request.playerLimit};
	return rooms_.emplace(id, std::move(room)).first;
}

bool Rooms::WaitsForLeader(const Room& room, const Server& server) {
	const bool isForAGame = std::ranges::any_of(std::array{Hosted, Friends, Match},
												[&](const char* begin) { return room.kind.starts_with(begin); });
	const Limits& limits = server.GetOptions().limits;
	// Closing the room ends this wait, and whoever comes or goes starts it again through
	// unchangedSince.
	return isForAGame && room.open && room.players.size() > 1 &&
		   server.Now() - room.unchangedSince > (IsFull(room) ? limits.toBegin : limits.toBeginWithFewer);
}

int Rooms::PlayerOf(const Room& room, const Connection& line) {
	for (const auto& [player, seat] : room.players) {
		if (seat.line == &line) return player;
	}
	return 0;
}

void Rooms::Leave(Connection& line, const std::string& id) {
	const auto place = rooms_.find(id);
	const int player = place == rooms_.end() ? 0 : PlayerOf(place->second, line);
	if (player) Remove(place, player, line.server.Now());
}

// A room ends when nobody is left to hear anything, and a hosted one with its host.
void Rooms::Remove(Place place, int player, engine::Utc now) {
	auto& [id, room] = *place;
	// Asked before the erasing, after which the first player would be another one.
	const bool loses = room.kind.starts_with(Hosted) && room.players.begin()->first == player;
	room.players.erase(player);
	room.unchangedSince = now;
	Tell(id, room, "left", player);
	// Once the room is erased, the caller's iterator to it is no longer valid.
	if (loses || std::ranges::none_of(room.players, [](const auto& each) { return each.second.line; }))
		rooms_.erase(place);
}

void Rooms::LeaveAll(Connection& line) {
	// The ids are collected first, since Leave may erase rooms and would upset the loop.
	std::vector<std::string> ids;
	for (const auto& [id, room] : rooms_) {
		if (PlayerOf(room, line)) ids.push_back(id);
	}
	for (const std::string& id : ids) Leave(line, id);
}

void Rooms::Drop(Connection& line) {
	for (auto place = rooms_.begin(); place != rooms_.end();) {
		// Steps on before the room can be erased; in a map the other iterators stay valid.
		const auto room = place++;
		const int player = PlayerOf(room->second, line);
		if (!player) continue;
		if (!room->second.kind.starts_with(Hosted)) {
			Remove(room, player, line.server.Now());
			continue;
		}
		Seat& seat = room->second.players.at(player);
		seat.line = nullptr;
		const Limits& limits = line.server.GetOptions().limits;
		// Refers to the server's limits and the shared byte count, so both must outlive the seat.
		seat.missed = std::make_unique<Missed>(line.server.Now(), limits, missedByAll_);
		// Nobody is left to say anything or to wait for, so the seat isn't kept.
		if (room->second.players.size() == 1) rooms_.erase(room);
	}
}

void Rooms::Tidy(const Server& server) {
	const engine::Utc now = server.Now();
	const Limits& limits = server.GetOptions().limits;
	for (auto place = rooms_.begin(); place != rooms_.end();) {
		const auto room = place++;
		std::vector<int> lost;
		for (const auto& [player, seat] : room->second.players) {
			if (!seat.line && now - seat.missed->since > limits.toReturn) lost.push_back(player);
		}
		if (WaitsForLeader(room->second, server)) {
			const auto& [leader, seat] = *room->second.players.begin();
			// Told here, as Remove tells only those who stay. In a room that isn't hosted the next
			// player then leads, with a fresh wait.
			if (seat.line) seat.line->Send(News("left", room->first, leader, "waited"));
			lost.push_back(leader);
		}
		// A copy, because Remove may end the room. If host 1 and guest 2 are both lost, removing 1
		// erases the room and 2 is skipped; a host listed twice is caught in the same way.
		const std::string id = room->first;
		for (const int player : lost) {
			if (rooms_.contains(id)) Remove(room, player, now);
		}
	}
}

void Rooms::Close(Connection& line, const std::string& id) {
	const auto place = rooms_.find(id);
	if (place == rooms_.end() || place->second.players.begin()->second.line != &line)
		throw Refusal("This room isn't yours to close");
	// Nobody new is let in from now on, but a lost player can still come back, since ComeBack
	// doesn't look at this.
	place->second.open = false;
}

void Rooms::Tell(const std::string& id, Room& room, const char* event, int player) {
	const std::string text = News(event, id, player);
	for (auto& [number, seat] : room.players) Say(seat, text);
}

void Rooms::Say(Seat& seat, const std::string& text) {
	if (seat.line)
		seat.line->Send(text);
	else
		seat.missed->Add(text);
}

void Rooms::Missed::Add(const std::string& text) {
	const std::size_t weight = text.size() + sizeof text;
	// A text that doesn't fit is dropped whole, while a shorter one after it may still be kept.
	if (weight_ + weight > limits_.missed || byAll_ + weight > limits_.missedByAll) return;
	weight_ += weight;
	byAll_ += weight;
	texts.push_back(text);
}

// --- talking

void Rooms::Relay(Connection& line, std::string_view text) {
	const std::size_t afterRoom = text.find(' ');
	const std::size_t afterPlayer = afterRoom == text.npos ? text.npos : text.find(' ', afterRoom + 1);
	if (afterPlayer == text.npos || text.size() > line.server.GetOptions().limits.longestSaying) return;
	if (text.find('\n') != text.npos) return;  // behind it somebody else could seem to speak
	const std::string id(text.substr(0, afterRoom));
	int to = 0;
	// If no number can be read, 0 remains and the text goes to everybody else.
	std::from_chars(text.data() + afterRoom + 1, text.data() + afterPlayer, to);

	const auto place = rooms_.find(id);
	const int from = place == rooms_.end() ? 0 : PlayerOf(place->second, line);
	if (!from || !MaySay(place->second, place->second.players.at(from), text.size(), line.server)) return;
	// The number comes from the sender's seat, not from the text: "r7 0 Hello" from player 2
	// reaches the others as "<r7 2 Hello".
	const std::string said = fmt::format("<{} {} {}", id, from, text.substr(afterPlayer + 1));
	for (auto& [player, seat] : place->second.players) {
		if (player != from && (to == 0 || to == player)) Say(seat, said);
	}
}

// Whoever reads slowly must not drown in what one of the others says.
bool Rooms::MaySay(const Room& room, Seat& seat, std::size_t bytes, const Server& server) {
	constexpr std::size_t ofAny = 200;  // bytes that the shortest saying counts for
	const Limits& limits = server.GetOptions().limits;
	// Charged for the room's full size, however many are there. With sayings at 1000, 300 bytes in
	// a room for 4 cost (300 + 200) * 4 / 1000 = 2 seconds.
	const double seconds = static_cast<double>((bytes + ofAny) * static_cast<std::size_t>(room.playerLimit)) /
						   static_cast<double>(limits.sayings);
	const engine::Utc now = server.Now();
	const engine::Utc then = std::max(seat.silentAt, now) + std::chrono::microseconds(std::llround(seconds * 1e6));
	// A refused saying costs nothing. At 2 seconds each and a patience of 5, two sayings pass at
	// once and the third, reaching 6, does not.
	if (then > now + limits.patience) return false;
	seat.silentAt = then;
	return true;
}

// --- the calls

namespace {

EnteredRoom GoIn(Call& call, const EnterRoom& request) {
	if (!call.Spend("rooms", call.limits.entries)) throw Refusal("You come and go too often");
	return call.connection.server.rooms.Enter(call.connection, call.Caller().Id(), request);
}
// Building this object registers the handler under the name of its request type, for signed-in
// callers.
const Serves goIn{GoIn};

// Leaving a room one isn't in is answered like any other leaving, as Leave then does nothing.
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

WaitingRooms LookAround(Call& call, const GetWaitingRooms& request) {
	return call.connection.server.rooms.Waiting(call.connection, request.kind);
}
const Serves lookAround{LookAround};

}  // namespace

}  // namespace server
