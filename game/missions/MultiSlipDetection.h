#pragma once

#include "game/missions/MissionEvents.h"

namespace game {

// Tells of each person who slips, as if it were several: for missions in which nobody may.
class MultiSlipDetection : public MissionEvents {
protected:
	void Started() override;

private:
	void OnNpcSlip();

	BOOST_DESCRIBE_CLASS(MultiSlipDetection, (MissionEvents), (), (), ())
};

}  // namespace game
