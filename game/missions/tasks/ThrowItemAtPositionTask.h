#pragma once

#include "game/core/kinds/ThrowableType.h"
#include "game/missions/MissionTask.h"
#include "game/missions/PickupRequirement.h"

namespace game {

class ThrowableDetector;

// Have so many things of one kind lie in a circle on the ground.
class ThrowItemAtPositionTask : public MissionTask {
public:
	glm::vec3 areaTaskPosition{0};
	ThrowableType throwableType = ThrowableType::Ball;

	bool ProgressLasts() const override { return false; }
	bool CanBeOffered() const override { return PickupRequirement::CanBeMet(throwableType); }
	void SetMissionTarget() override;
	TaskLocalizedData GetTaskDescription() const override;
	void Watch() override;

protected:
	void Begin() override;
	void End() override;
	std::vector<std::string> TextArguments() const override;

private:
	void Landed() { AddProgress(); }
	void PickableOffArea();
	engine::Ref<ThrowableDetector> throwableDetector;
	PickupRequirement pickupRequirement;

	BOOST_DESCRIBE_CLASS(ThrowItemAtPositionTask, (MissionTask), (areaTaskPosition, throwableType), (), ())
};

}  // namespace game
