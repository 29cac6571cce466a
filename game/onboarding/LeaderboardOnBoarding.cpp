/*
 * Unlocks the leaderboard app, bars the house and leads the player from phone to board. Closing
 * the board ends the guidance, closes the phone and unlocks the mission icon.
 */
#include "game/onboarding/LeaderboardOnBoarding.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/career/board/LeaderboardUI.h"
#include "game/customization/house/House.h"
#include "game/customization/house/HouseEnter.h"
#include "game/ui/Phone.h"

namespace game {

REGISTER_COMPONENT(LeaderboardOnBoarding);

void LeaderboardOnBoarding::Init() {
	UnlockApp(AppType::Leaderboard);
	const auto nobody = [](int) { return false; };
	House::Instance->Get<HouseEnter>()->SetRules(nobody, nobody);
	Notify(leaderBoardNotification);
	auto& board = *engine::World::Current().Find<LeaderboardUI>(true);
	board.OnLeaderboardPanelClosed.Add(this, [this, &board] {
		// Takes itself off first, so later closings of the board don't run the ending again.
		board.OnLeaderboardPanelClosed.RemoveAll(this);
		HandlePhaseEnd();
	});
	Way().Lead({GuidedWay::ToPhone(), ToApp(AppType::Leaderboard)});
}

void LeaderboardOnBoarding::HandlePhaseEnd() {
	Way().End();
	GetPhone().ClosePhoneMenu();
	GetPhone().UnlockIcon(AppType::Mission);
	RemoveBadge(AppType::Leaderboard);
}

}  // namespace game
