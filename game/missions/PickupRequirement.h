#pragma once

#include "game/missions/MissionRequirement.h"

namespace game {

class Throwable;

// The player holds a certain thing; until then the arrow leads to it.
class PickupRequirement : public MissionRequirement {
public:
	// Without a thing nothing is required.
	void Activate(MissionTask& task, Throwable* item);
	void Deactivate();
	void Lead();
	bool IsAchieved() const override;
	TaskLocalizedData Text() const override;  // "Pick up the apple"

private:
	void HandleRequirement();

	engine::Ref<MissionTask> missionTask;
	engine::Ref<Throwable> throwableItem;
};

}  // namespace game
