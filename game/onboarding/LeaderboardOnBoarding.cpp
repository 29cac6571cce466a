#include "game/onboarding/LeaderboardOnBoarding.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "game/career/board/LeaderBoard.h"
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
	engine::World::Current().Find<LeaderBoard>(true)->CloseButton().OnClick.Add(this,
																				&LeaderboardOnBoarding::HandlePhaseEnd);
	Way().Lead({GuidedWay::ToPhone(), ToApp(AppType::Leaderboard)});
}

void LeaderboardOnBoarding::HandlePhaseEnd() {
	LeaderBoard::Instance->CloseButton().OnClick.RemoveAll(this);
	Way().End();
	GetPhone().ClosePhoneMenu();
	GetPhone().UnlockIcon(AppType::Mission);
	RemoveBadge(AppType::Leaderboard);
}

}  // namespace game
