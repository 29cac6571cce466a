#pragma once

#include "engine/base/Random.h"
#include "game/core/kinds/Equipments.h"
#include "game/core/kinds/IUsable.h"
#include "game/core/kinds/ThrowableType.h"
#include "game/npc/MissionNpcData.h"

namespace game {

class MissionTask;

// Draws what a task of a mission made by chance leaves open, and remembers what the city must hold for it.
class TaskRandomizer {
public:
	Area GenerateRandomArea();              // every other time Any
	Area GenerateRandomEventArea();         // never Any
	ThrowableType GenerateThrowableType();  // that can be had by now
	Equipments GenerateItemEquipment();     // that the mission brings
	static IUsable::UsableType GenerateUseableType();
	// The player has reached the level of a tool to use.
	static bool UseableItemTaskRequirementCheck();
	int GenerateChaseTargetPath();
	static RoleSpecificNpc GenerateRole();
	const RoleSpecificNpcData& GenerateRoleSpecificNpcData();
	static constexpr float TheWayToTheTool = 45;  // seconds that such a task takes besides
	// Unless it is forced there is a time limit only every other time.
	void GenerateRandomTimer(MissionTask& task, float min, float max, bool forceRandomTimer);

	std::vector<RoleSpecificNpcData> roleSpecificNpcData;
};

}  // namespace game
