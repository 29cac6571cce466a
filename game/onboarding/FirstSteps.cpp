/*
 * Reduces the state of missions and clips to one step and guides the player accordingly. Look runs
 * again and again, picks the step, and Take swaps notifications and pointers only when it differs
 * from the last. Nothing starts before the introduction is finished or once influence has been
 * earned, and the first released video destroys the owner.
 */
#include "game/onboarding/FirstSteps.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Focus.h"
#include "game/account/profile/PlayerData.h"
#include "game/career/video/VideoEditor.h"
#include "game/career/video/VideoEvents.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/ActiveMissions.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/MissionsInitializer.h"
#include "game/onboarding/OnBoardingPhases.h"
#include "game/onboarding/guide/InteractablePointer.h"
#include "game/ui/Phone.h"
#include "game/ui/PhoneBuzz.h"

namespace game {

REGISTER_COMPONENT(FirstSteps);

void FirstSteps::Init() {
	// Init is also the handler of Over, so it takes itself off before it may subscribe again;
	// otherwise each early call would leave one more subscription.
	OnBoardingPhases::Over.RemoveAll(this);
	if (!PlayerData::Current().FinishedOnBoarding()) return OnBoardingPhases::Over.Add(this, &FirstSteps::Init);
	// Every video has brought some.
	if (PlayerData::Current().InfluencePoint.GetValue() > 0) return;
	VideoEvents::OnVideoReleased.Add(this, &FirstSteps::End);
	GlobalEventSystem::Instance->Listen(GEvent::VideoEditorOpened, this,
										[this] { PhoneBuzz::Instance->Withdraw(clipNotification); });
	MissionsHandler::MissionStarted.Add(this, &FirstSteps::Look);
	Every(2, 1, &FirstSteps::Look);
	Later(10, &FirstSteps::AskForName);
}

void FirstSteps::AskForName() {
	if (!IsKnown()) Notify(nameNotification);
}

void FirstSteps::Look() {
	if (engine::Focus::Current().Area()) return;  // the player is busy
	const bool isIdle = MissionsInitializer::Instance->CanLoadMission();
	// Whoever left one in the middle is asked about that first.
	if (isIdle && !ActiveMissions::Load().missionDataHolder.empty()) return;
	const bool hasClips = !VideoEditor::Instance->Storage().Clips().empty();
	// A running mission outranks clips, and clips outrank offers: idle with three clips gives
	// Video, idle with none gives Offers.
	Take(!isIdle ? Step::Mission : hasClips ? Step::Video : Step::Offers);
	// Whoever looked and took none knows the way from now on.
	if (knowsOffers_ && step_ == Step::Offers) Way().End();
}

void FirstSteps::Take(Step step) {
	if (std::exchange(step_, step) == step) return;
	Way().End();
	Pointer().End();
	for (const auto* former : {&missionsNotification, &clipNotification}) PhoneBuzz::Instance->Withdraw(*former);
	if (step == Step::Video) {
		Notify(clipNotification);
		LeadToVideo();
	} else if (step == Step::Offers) {
		Notify(missionsNotification);
		UnlockApp(AppType::Mission);
		if (!knowsOffers_) LeadToOffers();
		// Needed even when the offers are known, because UnlockApp has just set the badge again
		// and this click removes it.
		GetPhone().GetApplicationIcon(AppType::Mission)->applicationButton->OnClick.Add(this, &FirstSteps::KnowsOffers);
	}
}

void FirstSteps::KnowsOffers() {
	GetPhone().GetApplicationIcon(AppType::Mission)->applicationButton->OnClick.RemoveAll(this);
	RemoveBadge(AppType::Mission);
	knowsOffers_ = true;
}

void FirstSteps::End() {
	Owner().Destroy();
}

}  // namespace game
