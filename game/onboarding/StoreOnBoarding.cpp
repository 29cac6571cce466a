/*
 * Leads the player through the store to the free energy, and ends the phase once it is claimed.
 * Init unlocks the app, hooks up the icon, the exit button and the store's notification event,
 * then lays the way. OnEnergyTaken ends the phase, while OnStoreExit clears the badge.
 * isDailyGiftClaimed is what they all go by.
 */
#include "game/onboarding/StoreOnBoarding.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "game/account/line/DataContainer.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/economy/Store.h"
#include "game/ui/Phone.h"
#include "game/ui/UIManager.h"

namespace game {

REGISTER_COMPONENT(StoreOnBoarding);

Store& StoreOnBoarding::GetStore() {
	return *engine::World::Current().Find<Store>(true);
}

void StoreOnBoarding::Init() {
	FirebaseAnalyticsClient::LogUserEvent("Unlocked_MarketPlace", true);
	UnlockApp(AppType::Store);
	// Taken, and the game was closed before anybody could say so. More of it would cost something.
	if (DataContainer::dailyGiftData.isDailyGiftClaimed) return EndPhase(OnBoardingPhase::Store);
	Notify(outOfEnergyNotification);
	Notify(storeAppUnlocked);
	Store& store = GetStore();
	GetPhone()
		.GetApplicationIcon(AppType::Store)
		->applicationButton->OnClick.Add(this, &StoreOnBoarding::OnStoreOpened);
	store.ExitButton()->OnClick.Add(this, &StoreOnBoarding::OnStoreExit);
	GlobalEventSystem::Instance->Listen(GEvent::StoreNotificationEvent, this, &StoreOnBoarding::OnEnergyTaken);
	// The lambda captures the Store object itself and not a local, so it stays valid as long as
	// the store exists.
	Way().Lead({GuidedWay::ToPhone(), ToApp(AppType::Store), GuidedWay::To(store.DailyToggle()),
				GuidedWay::To(store.EnergyCardFreeButton())},
			   [&store] { return store.EnergyCard(); });
}

void StoreOnBoarding::OnStoreOpened() {
	// After the app's own opening, which chooses another page.
	Later(0, [this] { GetPhone().OpenStorePanel(StoreSection::DailyGift); });
}

void StoreOnBoarding::OnStoreExit() {
	GetStore().ExitButton()->OnClick.RemoveAll(this);
	RemoveBadge(AppType::Store);
	// Leaving without the gift keeps the way, so the player is led back.
	if (DataContainer::dailyGiftData.isDailyGiftClaimed) Way().End();
	UIManager::Instance->RequestNotificationDialog();
}

void StoreOnBoarding::OnEnergyTaken() {
	// The event alone doesn't prove that the gift was taken; until the flag is set, the listener
	// stays.
	if (!DataContainer::dailyGiftData.isDailyGiftClaimed) return;
	GlobalEventSystem::Instance->RemoveListener(GEvent::StoreNotificationEvent, this, &StoreOnBoarding::OnEnergyTaken);
	GetPhone().GetApplicationIcon(AppType::Store)->applicationButton->OnClick.RemoveAll(this);
	// The listener on the exit button is left in place: if OnStoreExit hasn't run yet, it ends
	// this way.
	Way().Lead({GuidedWay::To(GetStore().ExitButton())});  // the city goes on outside
	EndPhase(OnBoardingPhase::Store);
}

}  // namespace game
