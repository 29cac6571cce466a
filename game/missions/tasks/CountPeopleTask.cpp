/*
 * Listens for one kind of event and adds progress for each person it accepts. Derived tasks choose
 * the event through Counted and narrow it through IsMeant.
 */
#include "game/missions/tasks/CountPeopleTask.h"

#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/Mission.h"
#include "game/missions/tasks/TaskLocalizationUtil.h"

namespace game {

bool CountPeopleTask::IsMeant(const EventData&) const {
	return true;
}

void CountPeopleTask::Begin() {
	GlobalEventSystem::Instance->Listen(Counted(), this, &CountPeopleTask::CheckMissionRequirement);
	if (area != Area::Any) CreateMissionLocationTarget(area);
}

void CountPeopleTask::End() {
	// Counted must still give the same event as in Begin, or the listener stays registered.
	GlobalEventSystem::Instance->RemoveListener(Counted(), this, &CountPeopleTask::CheckMissionRequirement);
}

void CountPeopleTask::CheckMissionRequirement(const EventData& event) {
	// Handle is asked only about events that are meant.
	if (!IsMeant(event) || !Handle(*this, event, Hurts())) return;
	AddProgress();
	LeadOn();
}

engine::Object* CountPeopleTask::NextThing() const {
	return NearestOf(WhoCounts(*this));
}

std::vector<std::string> CountPeopleTask::TextArguments() const {
	return {TaskLocalizationUtil::GetAreaString(area)};
}

}  // namespace game
