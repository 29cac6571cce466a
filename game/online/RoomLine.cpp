#include "game/online/RoomLine.h"

#include <charconv>

#include "game/account/line/PlayFabBridge.h"

namespace game {

using namespace rules::protocol;

namespace {

int NumberIn(std::string_view text) {
	int number = 0;
	std::from_chars(text.data(), text.data() + text.size(), number);
	return number;
}

}  // namespace

RoomLine::RoomLine() {
	BackendClient& client = BackendClient::Get();
	client.Pushed.Add(this, &RoomLine::HearOfRoom);
	client.Relayed.Add(this, &RoomLine::HearPlayer);
	client.Lost.Add(this, &RoomLine::LoseLine);
}

engine::Task<std::optional<engine::SessionLine::Entered>> RoomLine::Enter(engine::SessionRoom room) {
	const EnterRoom request{room.kind, room.name, room.properties, room.playerLimit, room.mayJoin, room.mayCreate};
	EnteredRoom entered;
	try {
		entered = co_await PlayFabBridge::AsyncPlayFabMethod(request);
	} catch (const PlayFabException& error) {
		if (error.PlayFabError.code == ErrorCode::NotFound) co_return std::nullopt;
		throw;
	}
	room_ = entered.room;
	co_return Entered{entered.name, entered.player, entered.players, entered.playerLimit, entered.properties};
}

void RoomLine::Leave() {
	if (!room_.empty()) PlayFabBridge::AsyncPlayFabMethod(LeaveRoom{std::exchange(room_, {})});
}

void RoomLine::CloseToNewcomers() {
	PlayFabBridge::AsyncPlayFabMethod(CloseRoom{room_});
}

void RoomLine::Send(int player, const std::string& text) {
	BackendClient::Get().Relay(fmt::format("{} {} {}", room_, player, text));
}

void RoomLine::HearOfRoom(const Push& push) {
	if (room_.empty() || push.channel != room_) return;
	const auto& tell = push.event == "joined" ? joined : left;
	if (tell) tell(NumberIn(push.name));
}

// "r7 3 what they say"
void RoomLine::HearPlayer(const std::string& text) {
	if (room_.empty() || !text.starts_with(room_ + " ") || !received) return;
	const std::string_view rest = std::string_view(text).substr(room_.size() + 1);
	received(NumberIn(rest), std::string(rest.substr(std::min(rest.size(), rest.find(' ') + 1))));
}

void RoomLine::LoseLine() {
	if (std::exchange(room_, {}).empty()) return;
	if (lost) lost();
}

}  // namespace game
