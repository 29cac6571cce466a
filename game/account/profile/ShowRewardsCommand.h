#pragma once

#include "game/core/events/EventCommand.h"

namespace game {

// Shows the rewards that the award system holds. Without any the queue goes on by itself a frame later.
class ShowRewardsCommand : public EventCommand {
public:
	void Execute() override;
};

}  // namespace game
