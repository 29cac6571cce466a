/*
 * Keeps a head count of chasers and lets a countdown run only while that count is high enough. A
 * person hit goes into chasers_ and raises progress, a change of goal takes them out again, and a
 * hit on the player clears everything. Each of these changes goes through HoldOut, which starts or
 * resets the countdown. Only Held, called when it runs out, marks the task as finished; reaching
 * the threshold alone doesn't.
 */
#include "game/missions/tasks/HitTaskTimer.h"

#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/screens/MissionTimer.h"
#include "game/npc/NpcController.h"

namespace game {

HitTaskTimer::HitTaskTimer() {
	isUnique = true;
	isAggroEffectRequired = true;
	TimeLimit = 10;
}

void HitTaskTimer::Begin() {
	HitTask::Begin();
	GlobalEventSystem::Instance->Listen(GEvent::PlayerHit, this, &HitTaskTimer::OnPlayerHit);
}

void HitTaskTimer::End() {
	HitTask::End();
	LetGo();
	GlobalEventSystem::Instance->RemoveListener(GEvent::PlayerHit, this, &HitTaskTimer::OnPlayerHit);
	if (MissionTimer* countdown = Countdown()) countdown->ResetMissionTime();
}

void HitTaskTimer::CheckMissionRequirement(const EventData& event) {
	if (!Handle(*this, event)) return;
	++progress;
	event.npcController->OnGoalChanged.Add(this, &HitTaskTimer::OnNpcStopChase);
	chasers_.push_back(event.npcController);
	HoldOut();
	TellProgress();
}

void HitTaskTimer::OnNpcStopChase(NPCGoal goal, NpcController* npc) {
	// A change to Attack keeps the person in the count. The erase is both test and removal:
	// somebody whose id isn't in targetIds is ignored, so nobody is taken off twice.
	if (goal == NPCGoal::Attack || std::erase(targetIds, npc->Life().npcId) == 0) return;
	npc->OnGoalChanged.RemoveAll(this);
	std::erase(chasers_, npc);
	progress = std::max(0, progress - 1);
	HoldOut();
	TellProgress();
}

void HitTaskTimer::OnPlayerHit() {
	progress = 0;
	targetIds.clear();
	LetGo();
	HoldOut();
	TellProgress();
}

void HitTaskTimer::LetGo() {
	// The list is emptied before the handlers are removed, and people who are gone by now are
	// skipped.
	for (const auto& npc : std::exchange(chasers_, {})) {
		if (npc) npc->OnGoalChanged.RemoveAll(this);
	}
}

// The time runs only while enough of them are after the player.
void HitTaskTimer::HoldOut() {
	MissionTimer* countdown = Countdown();
	if (!countdown) return;
	if (progress < threshold) {
		countdown->OnTimerFinished.RemoveAll(this);
		countdown->ResetMissionTime();
	} else if (countdown->IsTimerPaused()) {
		countdown->OnTimerFinished.Add(this, &HitTaskTimer::Held);
		countdown->TriggerMissionTime(TimeLimit);
	}
}

void HitTaskTimer::Held() {
	isTimerExpired = true;
	Finish();
	TellProgress();
}

}  // namespace game
