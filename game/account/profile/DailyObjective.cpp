/*
 * Counts events of one kind towards a target. Init subscribes an unfinished objective, and
 * HandleProgressChange unsubscribes it once the target is reached.
 */
#include "game/account/profile/DailyObjective.h"

#include "game/account/profile/DailyObjectiveEvents.h"
#include "game/core/events/GlobalEventSystem.h"

namespace game {

void DailyObjective::Init() {
	if (!IsFinished()) GlobalEventSystem::Instance->Listen(gEvent, this, &DailyObjective::HandleProgressChange);
}

void DailyObjective::HandleProgressChange(const EventData& e) {
	// These two events carry an amount: 500 new followers add 500, while a car ride adds 1.
	const bool byAmount = gEvent == GEvent::FollowersGained || gEvent == GEvent::ReleaseVideo;
	dailyObjectiveData.progress += byAmount ? e.intData : 1;
	DailyObjectiveEvents::DailyObjectiveProgressChanged(*this);
	OnProgressChanged();
	if (!IsFinished()) return;
	// Stops listening before the finish is announced, so that an event fired by one of those
	// listeners can't count again or finish it twice.
	GlobalEventSystem::Instance->RemoveListener(gEvent, this, &DailyObjective::HandleProgressChange);
	DailyObjectiveEvents::DailyObjectiveFinished(*this);
}

void DailyObjective::SetClaimStatus(int status) {
	dailyObjectiveData.claimStatus = status;
	OnClaimStatusChanged();
}

}  // namespace game
