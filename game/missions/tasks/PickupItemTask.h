#pragma once

#include "game/missions/MissionTask.h"

namespace game {

class Throwable;

// Find one of the mission's things, which lies at a point, and pick it up.
class PickupItemTask : public MissionTask {
public:
	std::string itemId;
	glm::vec3 customPointLocation{0};

	bool HandsOutThings() const override { return true; }
	TaskLocalizedData TextOfOffer(const MissionData& offer) const override;

protected:
	void Begin() override;
	void End() override;
	std::vector<std::string> TextArguments() const override;

private:
	void CheckPicked();
	engine::Ref<Throwable> throwableItem;

	BOOST_DESCRIBE_CLASS(PickupItemTask, (MissionTask), (itemId, customPointLocation), (), ())
};

}  // namespace game
