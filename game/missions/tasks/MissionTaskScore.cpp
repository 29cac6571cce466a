/*
 * Collects points against a bar that empties. Every event that counts refills the bar and adds one
 * to score; when the bar runs out, CheckEndScore hands the score to the mission system and
 * finishes the task. Where the card has no bar, points are still counted but nothing here ends the
 * task.
 */
#include "game/missions/tasks/MissionTaskScore.h"

#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/tasks/TaskLocalizationUtil.h"

namespace game {

void MissionTaskScore::Begin() {
	GlobalEventSystem::Instance->Listen(Counted(), this, &MissionTaskScore::CheckMissionRequirement);
	if (area != Area::Any) CreateMissionLocationTarget(area);
	MissionScoreTimer* bar = MissionScoreTimer::OfTheCard();
	if (!bar) return;
	bar->SetScoreTimerValues(timer);
	bar->OnTimerFinished.Add(this, &MissionTaskScore::CheckEndScore);
}

void MissionTaskScore::End() {
	GlobalEventSystem::Instance->RemoveListener(Counted(), this, &MissionTaskScore::CheckMissionRequirement);
	if (MissionScoreTimer* bar = MissionScoreTimer::OfTheCard()) bar->OnTimerFinished.RemoveAll(this);
}

void MissionTaskScore::CheckMissionRequirement(const EventData& event) {
	if (!IsMeant(event)) return;
	if (MissionScoreTimer* bar = MissionScoreTimer::OfTheCard()) {
		// The bar stands still until the first point, so the way to the place costs no time.
		if (score == 0) bar->StartTimer();
		bar->ReplinishTime();
	}
	++score;
	TellProgress();
}

engine::Object* MissionTaskScore::NextThing() const {
	return NearestOf(WhoCounts(*this));
}

void MissionTaskScore::CheckEndScore() {
	// Set before Finish and TellProgress, because IsFinished answers from this flag alone.
	IsTimerFinished = true;
	MissionSystem::instance->AddScore(mission->Name(), static_cast<float>(score));
	Finish();
	TellProgress();
}

std::vector<std::string> MissionTaskScore::TextArguments() const {
	return {TaskLocalizationUtil::GetAreaString(area)};
}

}  // namespace game
