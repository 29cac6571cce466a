#pragma once

#include "game/missions/tasks/CountPeopleTask.h"

namespace game {

// Make people slip; with a window, several must slip within that time for each count.
class NpcSlipTask : public CountPeopleTask {
public:
	int npcToSlip = 1;
	float timeWindow = 1;  // seconds

	void RandomizeTask(TaskRandomizer& random) override;

protected:
	GEvent Counted() const override { return GEvent::NpcSlip; }
	void CheckMissionRequirement(const EventData& event) override;

private:
	std::vector<double> slips_;  // the latest, by the clock

	BOOST_DESCRIBE_CLASS(NpcSlipTask, (CountPeopleTask), (npcToSlip, timeWindow), (), ())
};

}  // namespace game
