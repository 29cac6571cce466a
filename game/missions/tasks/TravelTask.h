#pragma once

#include "game/missions/MissionTask.h"
#include "game/missions/requirements/TravelRequirement.h"

namespace game {

// Go there on foot: to the task's area, or to a point.
class TravelTask : public MissionTask {
public:
	std::optional<glm::vec3> customPoint;
	bool byCar = false;  // too far to walk: only for players who have one

	bool CanBeOffered() const override;
	TaskLocalizedData GetTaskDescription() const override;

protected:
	void Begin() override;
	void End() override { travelRequirement.Deactivate(); }
	std::vector<std::string> TextArguments() const override;

private:
	void Arrive();

	TravelRequirement travelRequirement;
	BOOST_DESCRIBE_CLASS(TravelTask, (MissionTask), (customPoint, byCar), (), ())
};

}  // namespace game
