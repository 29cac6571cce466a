#pragma once

#include <glm/glm.hpp>

#include <string>
#include <vector>

#include "rules/Missions.h"

namespace game {

// How far one running mission has come.
struct MissionDataHolder {
	std::string missionName;
	bool customZonePosition = false;
	glm::vec3 missionZonePosition{0};
	float missionZoneRadius = 20;
	int currentStage = 0;
	int missionMoneyReward = 5;
	int missionInfluenceReward = 5;
	int missionEnergyCost = 5;
	int follwersAmount = 5;
	rules::MissionGenre missionGenre = rules::MissionGenre::Promotion;
};
BOOST_DESCRIBE_STRUCT(MissionDataHolder, (),
					  (missionName, customZonePosition, missionZonePosition, missionZoneRadius, currentStage,
					   missionMoneyReward, missionInfluenceReward, missionEnergyCost, follwersAmount, missionGenre))

struct MissionSaveData {
	std::vector<MissionDataHolder> missionDataHolder;
};
BOOST_DESCRIBE_STRUCT(MissionSaveData, (), (missionDataHolder))

}  // namespace game
