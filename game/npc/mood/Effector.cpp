/*
 * Counts a mood's time down and passes its beginning and end on to the Stats that keeps it.
 */
#include "game/npc/mood/Effector.h"

#include "engine/base/Clock.h"
#include "game/npc/mood/Stats.h"

namespace game {

void Effector::Tick() {
	duration -= engine::Clock::Delta();
	OnTick();
}

void MoodEffect::OnEnter() {
	stats_->ActivateStats(targetStat);
}

void MoodEffect::OnExit() {
	stats_->DeactivateStats(targetStat, true);
}

}  // namespace game
