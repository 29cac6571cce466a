/*
 * Leads the player from the phone's leaderboard to a first purchase for the house. Lead is a
 * routine that waits first for the unlock screen, then for the board or the phone to be done with,
 * and then opens a conversation that goes on to SpawnHouseShopMenuOnbording. From there the events
 * of the house shop carry it on: opening it starts the pointers inside, closing it ends the phase.
 * The routine and the phone's handlers meet in isPhoneOpened and hasSeenBoard_.
 */
#include "game/onboarding/TutorialHouseCustomization.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "game/career/ProfilePanel.h"
#include "game/career/board/LeaderBoard.h"
#include "game/career/board/LeaderBoardManager.h"
#include "game/career/board/LeaderboardUI.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/house/House.h"
#include "game/customization/house/HouseCustomizationShop.h"
#include "game/customization/house/HouseEnter.h"
#include "game/customization/house/HouseShop.h"
#include "game/customization/house/HouseShopCell.h"
#include "game/customization/house/HouseShopMenu.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/ui/Phone.h"
#include "game/ui/PhoneBuzz.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/PlayerHudButton.h"
#include "game/ui/guide/DialogManager.h"

namespace game {

REGISTER_COMPONENT(TutorialHouseCustomization);

void TutorialHouseCustomization::Init() {
	LeaderBoardManager::Instance().UpdateLeaderboard();
	UnlockApp(AppType::Leaderboard);
	const auto nobody = [](int) { return false; };
	House::Instance->Get<HouseEnter>()->SetRules(nobody, nobody);
	Run(Lead());
}

engine::Routine TutorialHouseCustomization::Lead() {
	// Held by a shared pointer because the handler and the wait each capture their own copy, and
	// both must see the same flag.
	const auto isNews = std::make_shared<bool>(true);
	RewardsFeatureUI::Instance->OnDisableUnlockFeature.Add(this, [isNews] { *isNews = false; });
	RewardsFeatureUI::Instance->UnlockFeature(FeatureUnlocked::MobileUnlocked);
	const engine::Wait seen = engine::Until([isNews] { return !*isNews; });
	co_await seen;
	RewardsFeatureUI::Instance->OnDisableUnlockFeature.RemoveAll(this);
	LeadToLeaderboard();

	// Whatever comes first: the player has been there, or wants nothing of it.
	const auto isOver = std::make_shared<bool>(false);
	PhoneBuzz::Instance->ShowNotification(leaderBoardNotification, [isOver] { *isOver = true; });
	GetPhone().OnPhoneClosed.Add(this, [isOver] { *isOver = true; });
	const engine::Component& board = *GetPhone().GetLeaderBoardUI();
	// An open board or profile holds the wait back whatever else is true. Afterwards a visit to
	// the board is enough, even with the phone still open; without a visit, isOver must be set and
	// the phone shut. If the notification sets isOver while the phone is open, the routine goes on
	// waiting until it closes.
	const engine::Wait done = engine::Until([this, isOver, &board] {
		const bool isLooking = board.IsActive() || engine::World::Current().Find<ProfilePanel>();
		return !isLooking && (hasSeenBoard_ || (*isOver && !isPhoneOpened));
	});
	co_await done;
	// Taken off before the phone is closed here, so that this closing does not reach the handlers.
	GetPhone().OnPhoneOpened.RemoveAll(this);
	GetPhone().OnPhoneClosed.RemoveAll(this);
	GetPhone().ClosePhoneMenu();
	CreateDialog(&TutorialHouseCustomization::SpawnHouseShopMenuOnbording, houseCustomizationConversation);
}

// --- the phone

void TutorialHouseCustomization::LeadToLeaderboard() {
	PlayerHUD::Current()->b_Phone->Get<PlayerHudButton>()->SetUnlocked();
	GetPhone().OnPhoneOpened.Add(this, [this] { isPhoneOpened = true; });
	GetPhone().OnPhoneClosed.Add(this, [this] { isPhoneOpened = false; });
	engine::Component& board = *GetPhone().GetLeaderBoardUI();
	board.Get<LeaderboardUI>()->OnLeaderboardPanelOpened.Add(this, &TutorialHouseCustomization::RemoveLeaderboardIcon);
	Way().Lead(
		{GuidedWay::ToPhone(), ToApp(AppType::Leaderboard), GuidedWay::To(&board.Get<LeaderBoard>()->CloseButton())});
}

void TutorialHouseCustomization::RemoveLeaderboardIcon() {
	hasSeenBoard_ = true;
	GetPhone().UnlockIcon(AppType::Mission);
	RemoveBadge(AppType::Leaderboard);
}

// --- the house

void TutorialHouseCustomization::SpawnHouseShopMenuOnbording() {
	engine::Button& upgradeHouseButton = *PlayerHUD::Current()->b_UpgradeHome;
	upgradeHouseButton.Get<PlayerHudButton>()->SetUnlocked();
	Way().Lead({GuidedWay::To(&upgradeHouseButton)});
	GlobalEventSystem::Instance->Listen(GEvent::HouseCustomizationShopOpened, this,
										&TutorialHouseCustomization::HouseCustomizationShopOpen);
	GlobalEventSystem::Instance->Listen(GEvent::HouseCustomizationShopClosed, this,
										&TutorialHouseCustomization::EndPhase);
}

void TutorialHouseCustomization::HouseCustomizationShopOpen() {
	Way().End();
	Later(shopOpenDelay, &TutorialHouseCustomization::PointIntoShop);
}

// At the first thing for that place, until it stands there; then at the way out.
void TutorialHouseCustomization::PointIntoShop() {
	auto* screen = engine::World::Current().Find<HouseShopMenu>();
	if (!screen) return;
	screen->OpenPlace(overallShopIndex, floorDecorationsIndex);
	const engine::Ref<HouseShop> list = screen->GetCurrentShopMenu();
	// The two controls exclude each other through HasEquipped: with goods listed and none
	// equipped, buy gives the first cell's button and leave gives null; once something is equipped
	// it is the other way round. Both are null if the list is gone, and buy also while it is
	// empty.
	const auto buy = [list]() -> engine::Object* {
		return list && !list->Buttons().IsEmpty() && !list->HasEquipped() ? list->Buttons().At(0)->UpgradeButton()
																		  : nullptr;
	};
	const auto leave = [list, exit = engine::Ref(&screen->ExitButton())]() -> engine::Object* {
		return list && list->HasEquipped() && exit ? &exit->Owner() : nullptr;
	};
	Way().Lead({buy, leave});
}

void TutorialHouseCustomization::EndPhase() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::HouseCustomizationShopClosed, this,
												&TutorialHouseCustomization::EndPhase);
	Way().End();
	// The method of the same name here hides the inherited one, so the base class has to be named.
	GuidedPhase::EndPhase(OnBoardingPhase::HouseCustomization);
	Owner().Destroy();
}

}  // namespace game
