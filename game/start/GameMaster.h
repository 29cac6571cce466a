#pragma once

#include "engine/scene/Component.h"
#include "game/onboarding/OnBoardingPhaseBase.h"
#include "game/onboarding/OnBoardingPhases.h"

namespace game {

class WorldManager;

// Starts the city once all its scenes are in: the normal game, or the phase of the onboarding that the player is in.
class GameMaster : public engine::Component {
public:
	static inline engine::Event<OnBoardingPhase>& OnPhaseEnded = OnBoardingPhaseBase::PhaseEnded;
	static inline engine::Event<const std::string&>& OnOnboardingMissionFinished = OnBoardingPhaseBase::MissionFinished;

	void StartGame();
	// What follows a phase; Ended follows itself.
	static OnBoardingPhase NextPhase(OnBoardingPhase ended);

protected:
	void Created() override;

private:
	engine::Routine CatchUp();
	void StartNormal();
	void SkipOnBoarding();
	void StartOnBoarding();
	void StartPhase();
	void HandlePhaseUnlockedApps();
	void AddMissionToFinished(const std::string& missionId);
	void OnPhaseEnd(OnBoardingPhase phase);

	engine::Ref<WorldManager> worldManager;
	engine::Asset<OnBoardingPhases> onboardingPhases;
	engine::Asset<engine::Template> leaderboardPhase;  // for developers
	OnBoardingPhase _phase = OnBoardingPhase::CutScene;
	BOOST_DESCRIBE_CLASS(GameMaster, (engine::Component), (), (), (worldManager, onboardingPhases, leaderboardPhase))
};

}  // namespace game
