#include "game/account/profile/ShowRewardsCommand.h"

#include "game/account/profile/AwardSystem.h"
#include "game/core/events/EventQueue.h"

namespace game {

void ShowRewardsCommand::Execute() {
	// Not at once: whoever fired this command often fires the experience right behind it and locks the queue.
	if (AwardSystem::Instance->AwardsData().empty()) EventQueue::Instance->ContinueNextFrame();
	AwardSystem::Instance->ShowRewards();
}

}  // namespace game
