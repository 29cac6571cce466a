#pragma once

#include "game/missions/requirements/MissionRequirement.h"

namespace game {

// The player is where the task's target lies: on foot, or in their car where that is what the task is about.
class TravelRequirement : public MissionRequirement {
public:
	void Activate(const MissionTask& task, bool byCar = false);  // once its target is there
	void Deactivate();
	bool IsAchieved() const override;
	bool MustGetOut() const;                  // they are there, but still in the car
	TaskLocalizedData Text() const override;  // "Go to the park"

private:
	bool IsThere() const;

	bool byCar_ = false;
	Area targetArea = Area::Any;
	engine::Ref<MissionTargetLocation> targetLocation;
};

}  // namespace game
