#pragma once

#include <glm/glm.hpp>

#include "game/core/kinds/Equipments.h"
#include "game/missions/MissionTask.h"

namespace game {

class FindMissionTarget;

// Find things or people that are hidden around a place, by walking up to them. The people are the task's own.
class FindTargetTask : public MissionTask {
public:
	enum class Target { NPC, Item };
	BOOST_DESCRIBE_NESTED_ENUM(Target, NPC, Item)

	glm::vec3 targetLocation{0};
	Target targetType = Target::Item;
	Equipments throwableType = Equipments::Trophy;  // what is hidden
	std::vector<glm::vec3> customPoints;            // where; otherwise anywhere in that square of the city
	glm::vec2 raduis{40, 40};                       // of the area around those points, in metres
	bool neededForNextTasks = false;                // they stay until the mission is over

	bool HandsOutThings() const override { return neededForNextTasks; }
	void RandomizeTask(TaskRandomizer& random) override;

protected:
	void Begin() override;
	void End() override;
	engine::Object* NextThing() const override;
	std::vector<std::string> TextArguments() const override;

private:
	void CreateSearchArea();
	std::vector<glm::vec3> HidingPlaces() const;
	engine::Object* Hidden(std::size_t index, const glm::vec3& place);
	void Found();

	std::vector<engine::Ref<FindMissionTarget>> target;
	double lastFound_ = 0;  // seconds since the start of the program; the last of them, or the beginning

	BOOST_DESCRIBE_CLASS(FindTargetTask, (MissionTask),
						 (targetLocation, targetType, throwableType, customPoints, raduis, neededForNextTasks), (), ())
};

}  // namespace game
