/*
 * Counts the things that lie in a circle on the ground. Begin spawns a detector there and listens
 * to two events: one adds to the progress when a thing lands, the other takes it back when a thing
 * leaves. End removes both listeners and lets the detector finish its animation.
 */
#include "game/missions/tasks/ThrowItemAtPositionTask.h"

#include "engine/scene/Object.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/city/ThrowableDetector.h"
#include "game/missions/tasks/TaskLocalizationUtil.h"

namespace game {

void ThrowItemAtPositionTask::Begin() {
	throwableDetector = MissionItemsHolder::Instance->SpawnThrowableDetector(areaTaskPosition).Get<ThrowableDetector>();
	throwableDetector->SetThrowableType(throwableType);
	CreateMissionLocationTarget(areaTaskPosition, 3);
	// This has to precede TaskWithThing::Begin, which activates the requirement, so that the
	// player isn't led to things already in the circle.
	missionRequirement.LeaveAlone(areaTaskPosition, throwableDetector->Radius());
	TaskWithThing::Begin();
	GlobalEventSystem& events = *GlobalEventSystem::Instance;
	events.Listen(GEvent::ThrowPickableAtPosition, this, &ThrowItemAtPositionTask::Landed);
	events.Listen(GEvent::ThrowableOffMissionArea, this, &ThrowItemAtPositionTask::PickableOffArea);
}

void ThrowItemAtPositionTask::End() {
	TaskWithThing::End();
	GlobalEventSystem& events = *GlobalEventSystem::Instance;
	events.RemoveListener(GEvent::ThrowPickableAtPosition, this, &ThrowItemAtPositionTask::Landed);
	events.RemoveListener(GEvent::ThrowableOffMissionArea, this, &ThrowItemAtPositionTask::PickableOffArea);
	if (throwableDetector) throwableDetector->EndAnimation();
}

engine::Object* ThrowItemAtPositionTask::NextThing() const {
	return throwableDetector ? &throwableDetector->Owner() : nullptr;
}

// Undoes one landing: with two things counted, losing one leaves 1. At zero nothing is taken away
// or told.
void ThrowItemAtPositionTask::PickableOffArea() {
	if (progress == 0) return;
	--progress;
	TellProgress();
}

std::vector<std::string> ThrowItemAtPositionTask::TextArguments() const {
	return {TaskLocalizationUtil::GetThrowableTypeString(throwableType)};
}

}  // namespace game
