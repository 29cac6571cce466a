#pragma once

#include "game/missions/tasks/CountPeopleTask.h"
#include "game/missions/tasks/TaskWithThing.h"
#include "game/player/things/Slippery.h"

namespace game {

// Make people slip; with a window, several must slip within that time for each count. While there is nothing to slip
// on, the player is led to a banana.
class NpcSlipTask : public TaskWithThing<CountPeopleTask> {
public:
	NpcSlipTask() { throwableType = ThrowableType::Banana; }

	int npcToSlip = 1;
	float timeWindow = 1;  // seconds

	void RandomizeTask(TaskRandomizer& random) override;

protected:
	bool NeedsThing() const override { return !Slippery::LiesSomewhere(); }
	GEvent Counted() const override { return GEvent::NpcSlip; }
	void CheckMissionRequirement(const EventData& event) override;

private:
	int npcSlipped = 0;  // since the window opened, with the first of them
	double time = 0;     // when that was

	BOOST_DESCRIBE_CLASS(NpcSlipTask, (CountPeopleTask), (npcToSlip, timeWindow), (), ())
};

}  // namespace game
