#pragma once

#include "game/core/kinds/ThrowableType.h"
#include "game/missions/MissionTask.h"
#include "game/missions/requirements/PickupRequirement.h"
#include "game/missions/requirements/TravelRequirement.h"

namespace game {

// Bring such a thing to the task's area. The player is led to the nearest one first; any other will do.
class DeliveryTask : public MissionTask {
public:
	ThrowableType throwableType = ThrowableType::Box;

	bool CanBeOffered() const override { return PickupRequirement::CanBeMet(throwableType); }
	engine::Object* Target() const override;
	TaskLocalizedData GetTaskDescription() const override;
	void Watch() override;

protected:
	void Begin() override;
	void End() override;
	std::vector<std::string> TextArguments() const override;

private:
	void CheckArrival();

	PickupRequirement pickupRequirement;
	TravelRequirement travelRequirement;

	BOOST_DESCRIBE_CLASS(DeliveryTask, (MissionTask), (throwableType), (), ())
};

}  // namespace game
