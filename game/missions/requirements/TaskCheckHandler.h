#pragma once

#include <vector>

#include "game/npc/NpcRole.h"

namespace engine {
class Object;
}

namespace game {

class MissionTask;
class NpcController;
struct EventData;

// Which people a task counts.
struct TaskCheckHandler {
	NpcRole npcRole;  // what they must be busy with; None: anything
	bool isUnique = false;
	bool objectiveTargetNPC = false;  // only the task's own

	// Counts the event's person, false when they don't fit. Whoever was hurt cries afterwards.
	bool Handle(MissionTask& task, const EventData& event, bool hurts = true) const;
	// Those on the street who would still count; without the ones whom a rule protects.
	std::vector<engine::Object*> WhoCounts(const MissionTask& task, bool standing = false) const;

private:
	bool Fits(const MissionTask& task, const NpcController& npc) const;
};
BOOST_DESCRIBE_STRUCT(TaskCheckHandler, (), (npcRole, isUnique, objectiveTargetNPC))

}  // namespace game
