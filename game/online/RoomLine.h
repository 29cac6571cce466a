#pragma once

#include <string>

#include "engine/base/Ref.h"
#include "engine/session/SessionLine.h"

namespace rules::protocol {
struct Push;
}

namespace rules::protocol {
struct EnterRoom;
}

namespace game {

// Brings players together over the game's line to its backend. When that drops, it tries for a while to come back.
class RoomLine : public engine::SessionLine, public engine::Referable {
public:
	RoomLine();
	~RoomLine() override { RoomLine::Leave(); }  // also whoever went before the door was open

	// As the backend knows it. Games of different versions don't understand each other, so they don't meet.
	static std::string KindOf(const std::string& kind, bool isHosted = false);

	engine::Task<std::optional<Entered>> Enter(engine::SessionRoom room) override;
	void Leave() override;
	void CloseToNewcomers() override;
	void Send(int player, const std::string& text) override;

private:
	static engine::Task<std::optional<Entered>> GoIn(engine::Ref<RoomLine> line, rules::protocol::EnterRoom request);
	void HearOfRoom(const rules::protocol::Push& push);
	void HearPlayer(const std::string& text);
	void LoseLine();
	engine::Task<> ComeBack();
	engine::Task<> GiveUp();
	void Lose(engine::ShutdownReason reason = engine::ShutdownReason::ConnectionLost);

	std::string room_;  // empty outside
	int player_ = 0;    // the own number there
	bool away_ = false;
	int absence_ = 0;                  // the how manieth
	std::vector<std::string> unsaid_;  // while away
};

}  // namespace game
