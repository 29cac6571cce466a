#pragma once

#include "game/core/events/EventData.h"
#include "game/core/kinds/ThrowableType.h"
#include "game/missions/PickupRequirement.h"
#include "game/missions/tasks/MissionTaskChase.h"

namespace game {

// Catch them with a blow.
class HitTaskChase : public MissionTaskChase {
public:
	bool IsDoneByHitting() const override { return true; }

protected:
	GEvent Counted() const override { return GEvent::NpcKnocked; }

private:
	BOOST_DESCRIBE_CLASS(HitTaskChase, (MissionTaskChase), (), (), ())
};

// Catch them with a thing of one kind, which the player is led to first.
class ThrowTaskChase : public MissionTaskChase {
public:
	ThrowableType throwableType = ThrowableType::Apple;
	void RandomizeTask(TaskRandomizer& random) override;
	bool CanBeOffered() const override { return PickupRequirement::CanBeMet(throwableType); }
	void SetMissionTarget() override;
	TaskLocalizedData GetTaskDescription() const override;
	void Watch() override;

protected:
	void Begin() override;
	void End() override;
	GEvent Counted() const override { return GEvent::NpcHitByThrowable; }
	bool IsMeant(const EventData& event) const override { return event.throwableType == throwableType; }
	std::vector<std::string> TextArguments() const override;

private:
	PickupRequirement pickupRequirement;  // before they run

	BOOST_DESCRIBE_CLASS(ThrowTaskChase, (MissionTaskChase), (throwableType), (), ())
};

}  // namespace game
