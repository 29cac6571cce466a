#include "game/core/ShowRewardsCommand.h"

#include "game/core/EventQueue.h"
#include "game/economy/AwardSystem.h"

namespace game {

void ShowRewardsCommand::Execute() {
	// Not at once: whoever fired this command often fires the experience right behind it and locks the queue.
	if (AwardSystem::Instance->AwardsData().empty()) EventQueue::Instance->ContinueNextFrame();
	AwardSystem::Instance->ShowRewards();
}

}  // namespace game
