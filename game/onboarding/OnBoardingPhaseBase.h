#pragma once

#include "engine/scene/Component.h"

namespace game {

// One phase of the introduction: begins as soon as the city is ready, and reports its end to the GameMaster.
class OnBoardingPhaseBase : public engine::Component {
public:
	void InitializePhase();
	virtual void Init() = 0;

protected:
	// In memory only: what the introduction takes is given back by its end.
	void DeductEnergy(int energyAmount);

private:
	BOOST_DESCRIBE_CLASS(OnBoardingPhaseBase, (engine::Component), (), (), ())
};

}  // namespace game
