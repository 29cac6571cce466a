#pragma once

#include "game/missions/Mission.h"

namespace game {

// Tells when several people slip within a moment, so that a task can forbid it.
class MultiSlipMission : public Mission {
public:
	int npcToSlip = 2;

protected:
	void Started() override;

private:
	void OnNpcSlip();
	void Forget() { npcSliped = 0; }

	int npcSliped = 0;
	float timeWindow = 1;  // seconds

	BOOST_DESCRIBE_CLASS(MultiSlipMission, (Mission), (npcToSlip), (), (timeWindow))
};

}  // namespace game
