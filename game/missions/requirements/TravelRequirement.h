#pragma once

#include "game/missions/requirements/MissionRequirement.h"

namespace game {

// The player is where the task's target lies.
class TravelRequirement : public MissionRequirement {
public:
	void Activate(const MissionTask& task);  // once its target is there
	void Deactivate();
	bool IsAchieved() const override;
	TaskLocalizedData Text() const override;  // "Go to the park"

private:
	Area targetArea = Area::Any;
	engine::Ref<MissionTargetLocation> targetLocation;
};

}  // namespace game
