#pragma once

#include "game/core/kinds/MissionSaveData.h"

namespace game {

class Mission;
struct MissionData;

// Keeps how far the running missions have come in a file, for when the game is closed in the middle of one.
struct ActiveMissions {
	static MissionDataHolder Describe(const MissionData& mission);  // that is to begin anew
	static MissionDataHolder Describe(const Mission& mission);
	static bool IsIt(const MissionData& mission, const MissionDataHolder& left);
	// Brings a new one that has not begun as far. What was in the player's hand is gone, so it goes on where that is to
	// be had.
	static void Restore(const MissionDataHolder& left, Mission& mission);

	static void Save(const MissionSaveData& data);
	static MissionSaveData Load();  // empty when there is nothing to read
};

}  // namespace game
