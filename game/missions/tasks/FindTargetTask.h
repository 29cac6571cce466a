#pragma once

#include "game/core/kinds/Equipments.h"
#include "game/missions/MissionTask.h"

namespace game {

// Find things that lie hidden around a place, by walking up to them.
class FindTargetTask : public MissionTask {
public:
	glm::vec3 targetLocation{0};
	Equipments throwableType = Equipments::Trophy;  // what is hidden
	std::vector<glm::vec3> customPoints;            // where; otherwise anywhere around

	void RandomizeTask(TaskRandomizer& random) override;

protected:
	void Begin() override;
	std::vector<std::string> TextArguments() const override;

private:
	void HideAt(const glm::vec3& place);
	void Found() { AddProgress(); }

	BOOST_DESCRIBE_CLASS(FindTargetTask, (MissionTask), (targetLocation, throwableType, customPoints), (), ())
};

}  // namespace game
