#pragma once

#include "game/missions/tasks/CountPeopleTask.h"
#include "game/missions/tasks/SlipTask.h"

namespace game {

// Make people slip; with a window, several must slip within that time for each count.
class NpcSlipTask : public SlipTask<CountPeopleTask> {
public:
	int npcToSlip = 1;
	float timeWindow = 1;  // seconds

	void RandomizeTask(TaskRandomizer& random) override;

protected:
	void CheckMissionRequirement(const EventData& event) override;

private:
	int npcSlipped = 0;  // since the window opened, with the first of them
	double time = 0;     // when that was

	BOOST_DESCRIBE_CLASS(NpcSlipTask, (CountPeopleTask), (npcToSlip, timeWindow), (), ())
};

}  // namespace game
