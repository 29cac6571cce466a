#pragma once

#include "game/missions/MissionData.h"

namespace game {

// The missions on offer, and which written ones have been done; places are those in the list of written ones.
struct MissionFetcherSaveData {
	std::vector<int> completedMissions;
	std::vector<int> fetchedMissions;
	std::vector<std::shared_ptr<MissionData>> randomFetchedMissions;
	BOOST_DESCRIBE_CLASS(MissionFetcherSaveData, (), (completedMissions, fetchedMissions, randomFetchedMissions), (),
						 ())
};

// Keeps them on the device.
struct MissionFetcherSaveSystem {
	static bool ContainsData();
	// Without what can't be read, or is no longer in the list of so many.
	static MissionFetcherSaveData Load(std::size_t writtenMissions);
	static void Save(const MissionFetcherSaveData& data);
};

}  // namespace game
