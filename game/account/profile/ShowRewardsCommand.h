#pragma once

#include "game/core/events/EventCommand.h"
#include "rules/Awards.h"

namespace game {

// Shows the rewards that the award system holds. Without any the queue goes on by itself a frame later.
class ShowRewardsCommand : public EventCommand {
public:
	void Execute() override;

	// In its turn, what somebody has just got.
	static void Reveal(const rules::Award& award);
};

}  // namespace game
