#pragma once

#include "game/missions/MissionTask.h"

namespace game {

// Go there on foot: to the task's area, or to a point.
class TravelTask : public MissionTask {
public:
	std::optional<glm::vec3> customPoint;

protected:
	void Begin() override;

private:
	void Arrive();
	BOOST_DESCRIBE_CLASS(TravelTask, (MissionTask), (customPoint), (), ())
};

}  // namespace game
