/*
 * Takes a task from its start to its end. Initialize() places the people, listens for the rule,
 * calls Begin() and starts the timer if there is one. AddProgress() then counts up to Finish(),
 * while a broken rule or, unless a kind overrides it, a timer that runs out leads to Fail(). Both
 * ends pass through RemoveMissionItems(), which undoes what was set up. In between, LeadOn() leads
 * the player and reports when the words for the card change.
 */
#include "game/missions/MissionTask.h"

#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionNavigator.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/MissionTaskInitializer.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/city/MissionTargetLocation.h"
#include "game/missions/screens/MissionTimer.h"
#include "game/player/CityPlayer.h"
#include "game/player/Hands.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Pick.h"
#include "game/player/controls/Controls.h"
#include "game/ui/navigation/NavigationManager.h"

namespace game {
namespace {

// Fingers have no button for it while they hold something to throw.
bool CanStrike(const PlayerControllor& player) {
	const Hands& hands = *player.Get<Hands>();
	const bool isButtonGone = Controls::ByTouch() && player.Get<Player_Pick>()->_isHolding && !hands.usableItem;
	return hands.CanStrike() && !isButtonGone;
}

}  // namespace

// --- its life

void MissionTask::Initialize() {
	// This class never clears the flag, so a second call does nothing, even after the task has
	// ended.
	if (isInitialized) return;
	isInitialized = true;
	ended_ = false;
	targetIds.clear();
	mission->currentActiveTask = this;
	MissionTaskInitializer::InitializeTask(*this);
	if (rule) GlobalEventSystem::Instance->Listen(*rule, this, &MissionTask::EndTask);
	// Comes after InitializeTask(), so a kind of task finds its people already sent to their
	// places.
	Begin();
	if (!requiresTimer) return;
	if (MissionTimer* countdown = Countdown()) {
		countdown->OnTimerFinished.Add(this, &MissionTask::HandleTimerFinish);
		countdown->TriggerMissionTime(TimeLimit);
	}
}

void MissionTask::RemoveMissionItems() {
	if (!isInitialized || ended_) return;
	// Set before End() and the cleaning, so that a call which comes back from there returns at
	// once.
	ended_ = true;
	if (rule) GlobalEventSystem::Instance->RemoveListener(*rule, this, &MissionTask::EndTask);
	if (MissionTimer* countdown = Countdown()) countdown->OnTimerFinished.RemoveAll(this);
	End();
	for (const auto& object : taskCreatedGameobjects) MissionSystem::instance->CleanUp(object);
	taskCreatedGameobjects.clear();
	// Only the task that the player follows may do this, or another one would lose its guidance.
	if (isActive) MissionNavigator::Rest();
}

void MissionTask::AddProgress() {
	++progress;
	// The end comes before the news of the progress: with a threshold of 3, those who are told of
	// the third step find the task already ended.
	if (IsFinished()) Finish();
	TellProgress();
}

void MissionTask::Finish() {
	// Cleans up before telling, so whoever goes on to the next stage doesn't find this task still
	// running.
	RemoveMissionItems();
	OnTaskFinished();
}

void MissionTask::Fail(MissionFailReason reason) {
	RemoveMissionItems();
	if (mission) mission->Fail(reason);
}

void MissionTask::EndTask() {
	Fail(MissionFailReason::RuleViolation);
}

void MissionTask::HandleTimerFinish() {
	Fail(MissionFailReason::TimerExpired);
}

MissionTimer* MissionTask::Countdown() const {
	return MissionTimer::OfTheCard();
}

bool MissionTask::CheckIfTargetIsNew(const std::string& id) {
	// Asked with "a", "b" and "a" again it answers true, true, false. Initialize() empties the
	// list.
	if (std::find(targetIds.begin(), targetIds.end(), id) != targetIds.end()) return false;
	targetIds.push_back(id);
	return true;
}

TaskLocalizedData MissionTask::TextOfOffer(const MissionData&) const {
	return GetTaskLocalizedData();
}

TaskLocalizedData MissionTask::GetTaskDescription() const {
	// The character is looked up only for a running task that is done by hitting; otherwise the
	// pointer is null and the usual words stand.
	const PlayerControllor* player = IsRunning() && IsDoneByHitting() ? CityPlayer::Character() : nullptr;
	if (player && !CanStrike(*player)) return {"PutDownFirst", {}, true};
	return GetTaskLocalizedData();
}

// --- where the player is led

void MissionTask::SetMissionTarget() {
	// An ended task can't be followed any more. One that hasn't begun can: it is noted as active,
	// and LeadOn() does nothing until it runs.
	if (ended_) return;
	isActive = true;
	if (NavigationManager::Instance) NavigationManager::Instance->SetActiveNavigationMission(this);
	LeadOn();
}

void MissionTask::LeadOn() {
	if (!IsRunning()) return;
	MissionNavigator::Lead(*this);
	TaskLocalizedData description = GetTaskDescription();
	// Since this is asked twice a second, only words that differ from the last ones are reported.
	// They are stored first, so a listener that calls LeadOn() again doesn't start another round.
	if (description == told_) return;
	told_ = std::move(description);
	TellProgress();
}

engine::Object* MissionTask::Target() const {
	if (engine::Object* next = NextThing()) return next;
	// A task without a zone counts as being there, so nothing is left to lead to.
	const bool isThere = !missionTargetLocation || missionTargetLocation->IsPlayerInRaduis();
	return isThere ? nullptr : &missionTargetLocation->Owner();
}

engine::Object* MissionTask::NearestOf(const std::vector<engine::Object*>& people) const {
	// The zone matters only while the list is empty. Then a player 25 metres from its middle is
	// led to it, and one 8 metres away gets null.
	if (!people.empty() || !missionTargetLocation) return MissionNavigator::Nearest(people);
	constexpr float Middle = 10;  // metres
	engine::Object& area = missionTargetLocation->Owner();
	return glm::distance(area.Position(), MissionNavigator::PlayerInCity()) > Middle ? &area : nullptr;
}

MissionTargetLocation* MissionTask::CreateMissionLocationTarget(Area targetArea) {
	missionTargetLocation = MissionItemsHolder::Instance->CreateAreaLocationNavigation(targetArea, *this);
	// Without a zone for the area nothing is recorded, so callers must expect null here, unlike
	// with the other overload.
	if (!missionTargetLocation) return nullptr;
	// Recorded so that RemoveMissionItems() takes the zone away with the task.
	taskCreatedGameobjects.emplace_back(&missionTargetLocation->Owner());
	return missionTargetLocation;
}

MissionTargetLocation& MissionTask::CreateMissionLocationTarget(const glm::vec3& position, float radius) {
	missionTargetLocation = &MissionItemsHolder::Instance->CreateMissionLocationTarget(position, *this, radius);
	taskCreatedGameobjects.emplace_back(&missionTargetLocation->Owner());
	return *missionTargetLocation;
}

}  // namespace game
