/*
 * Enters one room at a time through the backend client, and turns what the client pushes and
 * relays into the session's callbacks. An empty room_ means outside, and the handlers of the
 * client's events do nothing then. When the line drops, LoseLine starts ComeBack and GiveUp side
 * by side: the one returns to the room, the other ends the wait, and meanwhile Send stores its
 * texts in unsaid_.
 */
#include "game/online/RoomLine.h"

#include <charconv>

#include "engine/base/Log.h"
#include "game/account/line/ApplicationVersion.h"
#include "game/account/line/PlayFabBridge.h"

namespace game {

using namespace rules::protocol;

namespace {

int NumberIn(std::string_view text) {
	int number = 0;
	// Reading stops at the first character that isn't a digit: "3 what" gives 3. Text without a
	// number in front leaves 0.
	std::from_chars(text.data(), text.data() + text.size(), number);
	return number;
}

engine::ShutdownReason WhySentOut(std::string_view why) {
	if (why == "elsewhere") return engine::ShutdownReason::PlaysElsewhere;
	if (why == "waited") return engine::ShutdownReason::LocalDidNotBegin;
	return engine::ShutdownReason::ConnectionLost;
}

}  // namespace

RoomLine::RoomLine() {
	BackendClient& client = BackendClient::Get();
	client.Pushed.Add(this, &RoomLine::HearOfRoom);
	client.Relayed.Add(this, &RoomLine::HearPlayer);
	client.Lost.Add(this, &RoomLine::LoseLine);
}

std::string RoomLine::KindOf(const std::string& kind, bool isHosted) {
	const char* places = isHosted ? "Hosted/" : "";  // which the backend keeps there
	// With version 7, the kind "Race" becomes "Race/v7", or "Hosted/Race/v7" for a hosted one.
	return fmt::format("{}{}/v{}", places, kind, ApplicationVersion);
}

engine::Task<std::optional<engine::SessionLine::Entered>> RoomLine::Enter(engine::SessionRoom room) {
	constexpr int Patience = 8000;  // milliseconds that a player looks at the door
	// GoIn is static and holds the line by a Ref, because the backend's answer may come when the
	// line is gone.
	const auto way =
		PlayFabBridge::TimeoutAfter(GoIn(this, {KindOf(room.kind, room.isHosted), room.name, room.properties,
												room.playerLimit, room.mayJoin, room.mayCreate}),
									Patience);
	co_return co_await way;
}

// Goes on without the line: whoever has changed their mind by then must not stay in the room.
engine::Task<std::optional<engine::SessionLine::Entered>> RoomLine::GoIn(engine::Ref<RoomLine> line,
																		 EnterRoom request) {
	EnteredRoom entered;
	try {
		const auto answer = PlayFabBridge::AsyncPlayFabMethod(request);
		entered = co_await answer;
	} catch (const PlayFabException& error) {
		// A room that isn't found is an ordinary outcome and gives an empty result; other errors
		// go on to the caller.
		if (error.PlayFabError.code == ErrorCode::NotFound) co_return std::nullopt;
		throw;
	}
	if (!line) {
		PlayFabBridge::AsyncPlayFabMethod(LeaveRoom{entered.room});
		co_return std::nullopt;
	}
	line->room_ = entered.room;
	line->player_ = entered.player;
	co_return Entered{entered.name, entered.player, entered.players, entered.playerLimit, entered.properties};
}

void RoomLine::Leave() {
	// room_ is emptied as the request is made, so a second call, such as the destructor's, sends
	// nothing.
	if (!room_.empty()) PlayFabBridge::AsyncPlayFabMethod(LeaveRoom{std::exchange(room_, {})});
}

void RoomLine::CloseToNewcomers() {
	PlayFabBridge::AsyncPlayFabMethod(CloseRoom{room_});
}

void RoomLine::Send(int player, const std::string& text) {
	// For player 3 in room "r7" this gives "r7 3 hello", the form that HearPlayer takes apart.
	std::string saying = fmt::format("{} {} {}", room_, player, text);
	if (away_)
		unsaid_.push_back(std::move(saying));
	else
		BackendClient::Get().Relay(saying);
}

void RoomLine::HearOfRoom(const Push& push) {
	if (room_.empty() || push.channel != room_) return;
	const int player = NumberIn(push.name);
	// A push about the own number means that the player was sent out, and its data tells why:
	// "waited" becomes LocalDidNotBegin.
	if (player == player_) return Lose(WhySentOut(push.data));
	const auto& tell = push.event == "joined" ? joined : left;
	if (tell) tell(player);
}

// "r7 3 what they say"
void RoomLine::HearPlayer(const std::string& text) {
	// The space belongs to the comparison: without it, room "r7" would also take what is meant for
	// "r71".
	if (room_.empty() || !text.starts_with(room_ + " ") || !received) return;
	const std::string_view rest = std::string_view(text).substr(room_.size() + 1);
	// In "3 what" the space is at 1, so the text starts at 2. Without a space, npos + 1 wraps
	// round to 0 and the whole rest is passed on.
	received(NumberIn(rest), std::string(rest.substr(std::min(rest.size(), rest.find(' ') + 1))));
}

void RoomLine::LoseLine() {
	// A further drop while away stops here, so no second attempt runs beside the first.
	if (room_.empty() || std::exchange(away_, true)) return;
	++absence_;
	ComeBack();
	GiveUp();
}

// The backend keeps the place for some seconds. Without a line it is lost after them, and the player must hear of it.
engine::Task<> RoomLine::GiveUp() {
	constexpr double reconnectTimeOut = 10;  // seconds
	const int absence = absence_;
	co_await engine::RealSeconds(reconnectTimeOut);
	// The number tells absences apart. Back after 3 seconds and away again at 8, the first timer
	// ends at 10, finds another number and leaves the second absence its own 10 seconds.
	if (away_ && absence == absence_) Lose();
}

void RoomLine::Lose(engine::ShutdownReason reason) {
	away_ = false;
	unsaid_.clear();
	if (room_.empty()) return;
	// This empties room_, so when ComeBack and GiveUp both end here, the second stops at the check
	// above and lost is called once.
	Leave();  // the call for the place may still reach the backend
	if (lost) lost(reason);
}

engine::Task<> RoomLine::ComeBack() {
	// Asks for the room by its name and with mayCreate false, so that a room which is gone isn't
	// made anew.
	const EnterRoom request{"Return", room_, nullptr, 1, true, false};
	try {
		const auto answer = PlayFabBridge::AsyncPlayFabMethod(request);
		co_await answer;
		away_ = false;
		// The texts go out in the order in which they were said, before returned is called.
		for (const std::string& text : std::exchange(unsaid_, {})) BackendClient::Get().Relay(text);
		if (returned) returned();
	} catch (const std::exception& error) {
		engine::Log::Info("The place is lost: {}", error.what());
		Lose();
	}
}

}  // namespace game
