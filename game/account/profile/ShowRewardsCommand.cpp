#include "game/account/profile/ShowRewardsCommand.h"

#include "game/account/profile/AwardSystem.h"

namespace game {

void ShowRewardsCommand::Execute() {
	AwardSystem::Instance->ShowRewards();
}

}  // namespace game
