#pragma once

#include "game/missions/MissionData.h"

namespace game {

// What missions made by chance are put together from.
struct RandomMissionGeneratorData {
	std::vector<int> randomMissionPercentages;  // chance that the next offer is one, by how many are on offer
	std::vector<std::string> randomMissionNames;
	std::vector<std::string> randomMissionDescriptions;
	std::vector<std::shared_ptr<MissionTask>> eligibleUniqueTaskTypes;  // at most one of these in a mission
	std::vector<std::shared_ptr<MissionTask>> eligibleGenericTaskTypes;
	// Whole missions that only draw their people, places and things; what is drawn depends on the place in this list.
	std::vector<std::shared_ptr<MissionData>> missionsToRandomize;
	std::vector<glm::vec3> customPoints;  // hiding places

	// The last one holds for all that follow.
	int GetRandomMissionPercentage(int randomMissionsCount) const;
};
BOOST_DESCRIBE_STRUCT(RandomMissionGeneratorData, (),
					  (randomMissionPercentages, randomMissionNames, randomMissionDescriptions, eligibleUniqueTaskTypes,
					   eligibleGenericTaskTypes, missionsToRandomize, customPoints))

}  // namespace game
