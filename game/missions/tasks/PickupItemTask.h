#pragma once

#include "game/missions/MissionTask.h"

namespace game {

class Throwable;

// Find one of the mission's things, and pick it up.
class PickupItemTask : public MissionTask {
public:
	std::string itemId;
	int missionSpawnPosition = -1;  // which of the missions' own places; -1: at this point
	glm::vec3 customPointLocation{0};

	bool HandsOutThings() const override { return true; }
	TaskLocalizedData TextOfOffer(const MissionData& offer) const override;
	TaskLocalizedData GetTaskDescription() const override;

protected:
	void Begin() override;
	void End() override;
	engine::Object* NextThing() const override;
	std::vector<std::string> TextArguments() const override;

private:
	void CheckPicked();
	glm::vec3 Place() const;
	engine::Ref<Throwable> throwableItem;

	BOOST_DESCRIBE_CLASS(PickupItemTask, (MissionTask), (itemId, missionSpawnPosition, customPointLocation), (), ())
};

}  // namespace game
