#pragma once

#include "engine/base/Event.h"

namespace game {

class MissionTask;
class Throwable;

// Leads the player to a thing first, and on to the task's target while they hold it.
class PickupRequirement : public engine::Referable {
public:
	// Without a thing the way leads to the target at once.
	void Activate(MissionTask& task, Throwable* item);
	void Deactivate();
	void Lead();
	engine::Event<> OnRequirementStateChanged;  // picked up or put down

private:
	void HandleRequirement();

	engine::Ref<MissionTask> missionTask;
	engine::Ref<Throwable> throwableItem;
};

}  // namespace game
