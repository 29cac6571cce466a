#pragma once

#include <functional>

#include "game/core/events/EventCommand.h"

namespace game {

// Whatever else has to wait for its turn.
class ActionCommand : public EventCommand {
public:
	explicit ActionCommand(std::function<void()> callback) : callback(std::move(callback)) {}
	void Execute() override {
		if (callback) callback();
	}

private:
	std::function<void()> callback;
};

}  // namespace game
