#pragma once

#include <string>

#include "engine/base/Ref.h"
#include "engine/session/SessionLine.h"

namespace rules::protocol {
struct Push;
}

namespace game {

// Brings players together over the game's line to its backend.
class RoomLine : public engine::SessionLine, public engine::Referable {
public:
	RoomLine();

	engine::Task<std::optional<Entered>> Enter(engine::SessionRoom room) override;
	void Leave() override;
	void CloseToNewcomers() override;
	void Send(int player, const std::string& text) override;

private:
	void HearOfRoom(const rules::protocol::Push& push);
	void HearPlayer(const std::string& text);
	void LoseLine();

	std::string room_;  // empty outside
};

}  // namespace game
