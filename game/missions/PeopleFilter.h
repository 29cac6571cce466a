#pragma once

#include "game/npc/NpcRole.h"

namespace game {

class MissionTask;
struct EventData;

// Which people a task counts.
struct PeopleFilter {
	NpcRole npcRole;  // what they must be busy with; None: anything
	bool isUnique = false;
	bool objectiveTargetNPC = false;  // only the task's own

	// Counts the event's person, false when they don't fit. Whoever was hurt cries afterwards.
	bool Count(MissionTask& task, const EventData& event, bool hurts = true) const;

private:
	bool Fits(const MissionTask& task, const EventData& event) const;
};
BOOST_DESCRIBE_STRUCT(PeopleFilter, (), (npcRole, isUnique, objectiveTargetNPC))

}  // namespace game
