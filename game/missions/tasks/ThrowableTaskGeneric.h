#pragma once

#include "game/core/kinds/ThrowableType.h"
#include "game/missions/PickupRequirement.h"
#include "game/missions/tasks/CountPeopleTask.h"

namespace game {

// Hit so many people with things of one kind. Whoever has none in their hands is led to one.
class ThrowableTaskGeneric : public CountPeopleTask {
public:
	ThrowableType throwableType = ThrowableType::Apple;

	void RandomizeTask(TaskRandomizer& random) override;
	void SetMissionTarget() override;
	TaskLocalizedData GetTaskDescription() const override;
	void Watch() override;

protected:
	void Begin() override;
	void End() override;
	GEvent Counted() const override { return GEvent::NpcHitByThrowable; }
	bool IsMeant(const EventData& event) const override;
	std::vector<std::string> TextArguments() const override;

private:
	PickupRequirement missionRequirement;

	BOOST_DESCRIBE_CLASS(ThrowableTaskGeneric, (CountPeopleTask), (throwableType), (), ())
};

}  // namespace game
