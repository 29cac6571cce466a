#pragma once

#include <functional>

#include "game/core/events/EventCommand.h"

namespace game {

class ActionCommand : public EventCommand {
public:
	explicit ActionCommand(std::function<void()> callback) : callback_(std::move(callback)) {}
	void Execute() override {
		if (callback_) callback_();
	}

private:
	std::function<void()> callback_;
};

}  // namespace game
