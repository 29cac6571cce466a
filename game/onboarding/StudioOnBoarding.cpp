/*
 * Brings the player to the studio twice, first to buy it and get a manager, then to hire an
 * editor. Each Init ends at once if its goal is already reached; otherwise LeadToStudio sets the
 * stage, and StudioTutorial takes over inside. Its OnTutorialEnded calls End, which cleans up and
 * reports the phase.
 */
#include "game/onboarding/StudioOnBoarding.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/career/studio/Studio.h"
#include "game/career/studio/StudioUI.h"
#include "game/onboarding/StudioTutorial.h"

namespace game {

REGISTER_COMPONENT(StudioPhaseOneOnBoarding);
REGISTER_COMPONENT(StudioPhaseTwoOnBoarding);

StudioTutorial& StudioOnBoarding::Tutorial() {
	return *Studio::instance->Get<StudioTutorial>();
}

void StudioOnBoarding::LeadToStudio(int stage, std::function<void()> ended) {
	UnlockApp(AppType::Studio);
	// Set before the player can get there, because StudioTutorial picks its steps by the stage
	// when the studio opens.
	Tutorial().SetTutorialStage(stage);
	Tutorial().OnTutorialEnded.Add(this, std::move(ended));
	LeadThere();
}

// Inside the tutorial has the hand. Whoever leaves too early is led back.
void StudioOnBoarding::LeadThere() {
	Way().Lead({GuidedWay::ToPhone(), ToApp(AppType::Studio)});
}

void StudioOnBoarding::LeaveStudio() {
	Tutorial().OnTutorialEnded.RemoveAll(this);
	RemoveBadge(AppType::Studio);
	Way().End();
}

// --- the first visit

void StudioPhaseOneOnBoarding::Init() {
	const rules::StudioData& studio = Studio::instance->StudioData();
	UnlockApp(AppType::Studio);
	// Both are needed: with studioLevel 1 and teamLevel 0 the phase still runs, and the tutorial
	// goes straight to the manager.
	if (studio.studioLevel > 0 && studio.teamLevel > 0) return End();
	// StudioTutorial sets these again, ManagerUnlocked in this phase and GenUnlocked after the
	// first editor.
	Studio::instance->GenUnlocked = false;
	Studio::instance->ManagerUnlocked = false;
	engine::World::Current().Find<StudioUI>(true)->SetToOnBoarding();
	LeadToStudio(StudioTutorial::BuysStudio, [this] { End(); });
	CreateDialog(&StudioPhaseOneOnBoarding::LeadThere, buyStudioConversation);
}

void StudioPhaseOneOnBoarding::End() {
	LeaveStudio();
	Notify(managerNotification);
	EndPhase(OnBoardingPhase::StudioPhaseOne);
}

// --- the second

void StudioPhaseTwoOnBoarding::Init() {
	if (Studio::instance->StudioData().numberOfEditors > 0) return End();
	Notify(studioNotification);
	LeadToStudio(StudioTutorial::HiresEditor, [this] { End(); });
}

void StudioPhaseTwoOnBoarding::End() {
	LeaveStudio();
	EndPhase(OnBoardingPhase::StudioPhaseTwo);
}

}  // namespace game
