#pragma once

#include "game/missions/PickupRequirement.h"
#include "game/missions/tasks/ThrowableTaskGeneric.h"

namespace game {

class ToolsShop;

// The same, and the player is led to such a thing first, or to the shop that sells it, and then to where the people
// are.
class ThrowableTask : public ThrowableTaskGeneric {
public:
	void SetMissionTarget() override;
	TaskLocalizedData GetTaskDescription() const override;

protected:
	void Begin() override;
	void End() override;

private:
	void LookForThing();
	void Bought();
	void LeaveShop();

	PickupRequirement missionRequirement;
	engine::Ref<ToolsShop> shop_;  // while there is no such thing in the city

	BOOST_DESCRIBE_CLASS(ThrowableTask, (ThrowableTaskGeneric), (), (), ())
};

}  // namespace game
