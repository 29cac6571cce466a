#pragma once

#include "engine/base/Event.h"
#include "game/missions/MissionTask.h"

namespace game {

// What must be so before a task can go on. Until then the card tells the player in its words what to do first.
class MissionRequirement : public engine::Referable {
public:
	virtual bool IsAchieved() const = 0;
	virtual TaskLocalizedData Text() const = 0;
	engine::Event<> OnRequirementStateChanged;
};

}  // namespace game
