#pragma once

#include "game/core/events/EventData.h"
#include "game/missions/tasks/MissionTaskChase.h"
#include "game/missions/tasks/TaskWithThing.h"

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
class ThrowTaskChase : public TaskWithThing<MissionTaskChase> {
public:
	void RandomizeTask(TaskRandomizer& random) override;

protected:
	GEvent Counted() const override { return GEvent::NpcHitByThrowable; }
	bool IsMeant(const EventData& event) const override { return event.throwableType == throwableType; }
	bool IsPlayerReady() const override { return missionRequirement.IsAchieved(); }
	std::vector<std::string> TextArguments() const override;

private:
	BOOST_DESCRIBE_CLASS(ThrowTaskChase, (MissionTaskChase), (throwableType), (), ())
};

}  // namespace game
