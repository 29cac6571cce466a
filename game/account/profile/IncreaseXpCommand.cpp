/*
 * Hands the stored gain and the level reached to AwardSystem.
 */
#include "game/account/profile/IncreaseXpCommand.h"

#include "game/account/profile/AwardSystem.h"

namespace game {

void IncreaseXpCommand::Execute() {
	AwardSystem::Instance->IncreaseXP(xp_, playerLevel_);
}

}  // namespace game
