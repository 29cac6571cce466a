/*
 * Offers one last mission, waits for the celebration to pass, shows the farewell and then leads to
 * the mission app. A mission already counted skips straight to the farewell. The object outlives
 * its phase: it stays to guide the hand until the mission icon is clicked.
 */
#include "game/onboarding/LastMissionOnBoarding.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsHandler.h"
#include "game/player/controls/Controls.h"
#include "game/ui/Phone.h"

namespace game {

REGISTER_COMPONENT(LastMissionOnBoarding);

void LastMissionOnBoarding::Init() {
	OpenMissionApp();
	const bool isOffered = TryDrawMission(Last_Mission_Index);
	// Won, and the game was closed during the applause.
	if (MissionsFinished() > 0) return SayGoodbye();
	if (isOffered) Notify(missionAddedNotification);
	LeadToOffers();
	MissionsHandler::MissionEnded.Add(this, &LastMissionOnBoarding::HandleMissionEnd);
}

void LastMissionOnBoarding::HandleMissionEnd(Mission* mission, float) {
	MissionsHandler::MissionEnded.RemoveAll(this);
	CountMission(*mission);
	SayGoodbye();
}

void LastMissionOnBoarding::SayGoodbye() {
	CloseMissionApp();
	Run(LookBack());
}

// Once the applause and what was won are over.
engine::Routine LastMissionOnBoarding::LookBack() {
	co_await engine::Seconds(timeToCheer);
	// Both conditions must hold at once, free controls and no reward on display, or the dialog
	// would open over one of them.
	co_await engine::Until([] { return Controls::Current().AreFree() && !RewardsFeatureUI::Instance->IsBusy(); });
	CreateDialog(&LastMissionOnBoarding::LeadOn, farewell);
}

void LastMissionOnBoarding::LeadOn() {
	EndPhase(OnBoardingPhase::LastMission);
	Notify(studioUpgrade);
	UnlockApp(AppType::Mission);
	Way().Lead({GuidedWay::ToPhone(), ToApp(AppType::Mission)});
	GetPhone().GetApplicationIcon(AppType::Mission)->applicationButton->OnClick.Add(this, [this] {
		RemoveBadge(AppType::Mission);
		// Destroyed only here and not after EndPhase, since the way and this click handler belong
		// to it.
		Owner().Destroy();
	});
}

}  // namespace game
