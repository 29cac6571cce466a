#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/OnBoardingPhase.h"

namespace game {

// One phase of the introduction: begins as soon as the city is ready, and reports its own end.
class OnBoardingPhaseBase : public engine::Component {
public:
	static inline engine::Event<OnBoardingPhase> PhaseEnded;
	static inline engine::Event<const std::string&> MissionFinished;  // its id

	void InitializePhase();
	virtual void Init() = 0;

protected:
	// Whoever has a name has seen the film and chosen a look, and left in the middle of the first walk.
	static bool IsKnown();
	// What comes next begins at once; but never within Init, or the game would take the old phase for the newer one.
	void EndPhase(OnBoardingPhase ended);
	// In memory only: what the introduction takes is given back by its end.
	void DeductEnergy(int energyAmount);

private:
	void Begin();
	bool beginning_ = false;
	BOOST_DESCRIBE_CLASS(OnBoardingPhaseBase, (engine::Component), (), (), ())
};

}  // namespace game
