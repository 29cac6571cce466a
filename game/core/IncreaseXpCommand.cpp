/*
 * Hands the stored XP and player level to AwardSystem when executed.
 */
#include "game/core/IncreaseXpCommand.h"

#include "game/economy/AwardSystem.h"

namespace game {

void IncreaseXpCommand::Execute() {
	AwardSystem::Instance->IncreaseXP(xp_, playerLevel_);
}

}  // namespace game
