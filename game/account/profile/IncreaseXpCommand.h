#pragma once

#include "game/core/events/EventCommand.h"

namespace game {

// Adds experience that the player has earned, once the rewards before it have been looked at.
class IncreaseXpCommand : public EventCommand {
public:
	IncreaseXpCommand(int xp, int playerLevel) : xp_(xp), playerLevel_(playerLevel) {}
	void Execute() override;

private:
	int xp_;
	int playerLevel_;  // after the gain
};

}  // namespace game
