#pragma once

#include "game/missions/MissionTask.h"
#include "game/missions/requirements/TravelRequirement.h"

namespace game {

// Go to the task's area or to a point, on foot; or drive there, and then only the car's arrival counts.
class TravelTask : public MissionTask {
public:
	std::optional<glm::vec3> customPoint;  // with an area, where one gets there
	bool byCar = false;

	bool NeedsCar() const override { return byCar; }
	engine::Object* Target() const override;  // first the car, and out of the house to it
	TaskLocalizedData GetTaskDescription() const override;
	void Watch() override { Arrive(); }  // whoever gets into the car at the very place is there, too

protected:
	void Begin() override;
	void End() override { travelRequirement.Deactivate(); }
	std::vector<std::string> TextArguments() const override;

private:
	void Arrive();
	bool IsOutOfCar() const;  // that this takes
	static bool IsAtHome();

	TravelRequirement travelRequirement;
	BOOST_DESCRIBE_CLASS(TravelTask, (MissionTask), (customPoint, byCar), (), ())
};

}  // namespace game
