#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/missions/MissionColor.h"

namespace game {

class MissionTask;

// What is known of a mission before it runs.
struct MissionData {
	std::string missionName;  // an entry of the missions' texts
	BOOST_DESCRIBE_CLASS(MissionData, (), (missionName), (), ())
};

// A mission that the player has accepted and not yet ended.
class Mission : public engine::Component {
public:
	int missionID = 0;  // of its icon on the map; 0 until it gets one
	MissionColor missionMapColor = MissionColor::Blue;
	MissionData missionData;
	engine::Ref<MissionTask> currentActiveTask;

private:
	BOOST_DESCRIBE_CLASS(Mission, (engine::Component), (missionID, missionMapColor, missionData), (), ())
};

}  // namespace game
