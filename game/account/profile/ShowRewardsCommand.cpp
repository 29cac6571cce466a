/*
 * Puts an award into the award system and then queues a command, whose turn shows what the system
 * holds by then.
 */
#include "game/account/profile/ShowRewardsCommand.h"

#include "game/account/profile/AwardSystem.h"
#include "game/core/events/EventQueue.h"

namespace game {

void ShowRewardsCommand::Execute() {
	AwardSystem::Instance->ShowRewards();
}

void ShowRewardsCommand::Reveal(const rules::Award& award) {
	AwardSystem::Instance->AddReward(award, false);
	EventQueue::Instance->FireEvent(std::make_unique<ShowRewardsCommand>(), false);
}

}  // namespace game
