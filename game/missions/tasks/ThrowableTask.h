#pragma once

#include "game/missions/PickupRequirement.h"
#include "game/missions/tasks/ThrowableTaskGeneric.h"

namespace game {

// The same, and the player is led to such a thing first and then to where the people are.
class ThrowableTask : public ThrowableTaskGeneric {
public:
	void SetMissionTarget() override;
	TaskLocalizedData GetTaskDescription() const override;

protected:
	void Begin() override;
	void End() override;

private:
	PickupRequirement missionRequirement;

	BOOST_DESCRIBE_CLASS(ThrowableTask, (ThrowableTaskGeneric), (), (), ())
};

}  // namespace game
