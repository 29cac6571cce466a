#pragma once

#include "engine/scene/Component.h"
#include "game/onboarding/OnBoardingPhase.h"

namespace game {

// Starts the city once all its scenes are in: the normal game, or the phase of the onboarding that the player is in.
class GameMaster : public engine::Component {
public:
	static inline engine::Event<OnBoardingPhase> OnPhaseEnded;
	static inline engine::Event<const std::string&> OnOnboardingMissionFinished;

	void StartGame();
	// What follows a phase; Ended follows itself.
	static OnBoardingPhase NextPhase(OnBoardingPhase ended);

protected:
	void Created() override;

private:
	void StartNormal();
	void AddMissionToFinished(const std::string& missionId);
	void HandlePhaseEnded(OnBoardingPhase phase);

	OnBoardingPhase _phase = OnBoardingPhase::Ended;
	BOOST_DESCRIBE_CLASS(GameMaster, (engine::Component), (), (), ())
};

}  // namespace game
