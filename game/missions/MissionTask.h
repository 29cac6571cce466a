#pragma once

#include "engine/base/Ref.h"

namespace game {

// One step of a mission. Kinds of tasks that lead somewhere also point the mission arrow at the place.
class MissionTask : public engine::Referable {
public:
	// The player follows this task now.
	virtual void SetMissionTarget();
	virtual void TaskDeselected() { isActive = false; }

	bool isActive = false;
};

}  // namespace game
