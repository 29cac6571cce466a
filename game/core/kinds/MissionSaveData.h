#pragma once

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace game {

struct MissionTaskData {
	int progress = 0;
};
BOOST_DESCRIBE_STRUCT(MissionTaskData, (), (progress))

struct MissionStageData {
	std::vector<MissionTaskData> tasks;
};
BOOST_DESCRIBE_STRUCT(MissionStageData, (), (tasks))

// How far one running mission has come.
struct MissionDataHolder {
	std::string missionName;
	std::string missionId;  // tells apart those made by chance, which share their names
	int currentStage = 0;
	std::vector<MissionStageData> stages;
};
BOOST_DESCRIBE_STRUCT(MissionDataHolder, (), (missionName, missionId, currentStage, stages))

struct MissionSaveData {
	std::vector<MissionDataHolder> missionDataHolder;
};
BOOST_DESCRIBE_STRUCT(MissionSaveData, (), (missionDataHolder))

}  // namespace game
