/*
 * Brings the player from a newly unlocked map to a first car, as a chain in which one step
 * subscribes to the event that starts the next. Init opens the map and the house doors and points
 * at the dealership, then OfferMission puts the mission on the phone and listens for its start and
 * its end. The start brings a dialog and then the way over the map to the buy button; the end
 * takes the guides away and closes the phase.
 */
#include "game/onboarding/CarDealershipOnBoarding.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/customization/house/House.h"
#include "game/customization/house/HouseEnter.h"
#include "game/economy/cars/CarShop.h"
#include "game/economy/cars/CarShopUI.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsHandler.h"
#include "game/onboarding/guide/InteractablePointer.h"
#include "game/player/GenericInteractable.h"
#include "game/ui/Phone.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/PlayerHudButton.h"
#include "game/ui/map/Icon.h"
#include "game/ui/map/PointOfIntreset.h"
#include "game/ui/map/WorldMap.h"
#include "game/world/KeysArea.h"

namespace game {

REGISTER_COMPONENT(CarDealershipOnBoarding);

namespace {

// Null while there is no map, or while no dealer has an icon on it. A dealer without one is passed
// over and the search goes on.
Icon* DealersIcon() {
	if (!WorldMap::Instance) return nullptr;
	for (const PointOfIntreset* place : engine::World::Current().FindAll<PointOfIntreset>(true)) {
		if (place->Kind() != IconType::CarDealer) continue;
		const auto icon = WorldMap::Instance->Icons().find(place->ID());
		if (icon != WorldMap::Instance->Icons().end() && icon->second) return icon->second->Get<Icon>();
	}
	return nullptr;
}

// Null as long as no shop screen is found, so the way can name this button before the shop exists.
engine::Object* BuyButton() {
	const auto* shop = engine::World::Current().Find<CarShopUI>();
	return shop ? &shop->BuyButton()->Owner() : nullptr;
}

}  // namespace

void CarDealershipOnBoarding::Init() {
	GetPhone().UnlockIcon(AppType::Map);
	PlayerHUD::Current()->b_Map->Get<PlayerHudButton>()->SetUnlocked();
	FirebaseAnalyticsClient::LogUserEvent("Unlocked_Map", true);
	// FirstStageOnBoarding leaves the doors refusing every way out; with those rules in force the
	// player could not get to the dealership.
	House::Instance->Get<HouseEnter>()->ClearRules();
	Pointer().Begin(KeysArea::Instance->carDealerShipInteractable->Owner(), InteractableSprite::CarShop, arrowOffset);
	if (LeftMission(missionIndex)) return OfferMission();  // the map is no news
	// Subscribed before the screen opens, so that its closing cannot be missed.
	RewardsFeatureUI::Instance->OnDisableUnlockFeature.Add(this, &CarDealershipOnBoarding::OfferMission);
	RewardsFeatureUI::Instance->UnlockFeature(FeatureUnlocked::MapUnlocked);
}

// --- the mission, on the phone

void CarDealershipOnBoarding::OfferMission() {
	// Other unlocks use the same screen. If this stayed subscribed, closing it after one of them
	// would offer the mission again.
	RewardsFeatureUI::Instance->OnDisableUnlockFeature.RemoveAll(this);
	OpenMissionApp();
	if (DrawMission(missionIndex)) {
		Notify(missionNotification);
		GetPhone()
			.GetApplicationIcon(AppType::Mission)
			->applicationButton->OnClick.Add(this, &CarDealershipOnBoarding::ShowMissionDialog);
	}
	MissionsHandler::MissionStarted.Add(this, &CarDealershipOnBoarding::OnMissionStarted);
	MissionsHandler::MissionEnded.Add(this, &CarDealershipOnBoarding::ShowCarRecallPhoneBuzz);
	LeadToOffers();
}

void CarDealershipOnBoarding::ShowMissionDialog() {
	GetPhone().GetApplicationIcon(AppType::Mission)->applicationButton->OnClick.RemoveAll(this);
	// Once the list is open: whoever turns the page by a key would close it otherwise.
	Later(0.1, [this] { CreateDialog(&CarDealershipOnBoarding::LeadToOffers, onMissionListShown); });
}

void CarDealershipOnBoarding::OnMissionStarted() {
	MissionsHandler::MissionStarted.RemoveAll(this);
	CreateDialog(&CarDealershipOnBoarding::LeadToDealer, buyCarMissionAccepted);
}

// --- to the car

void CarDealershipOnBoarding::LeadToDealer() {
	// The order is the order of the player's steps: the icon on the map, the button at the
	// dealership, then the purchase.
	std::vector<GuidedWay::Control> way = WayOnMap(DealersIcon);
	way.push_back(Pointer().Button());
	way.emplace_back(BuyButton);
	Way().Lead(std::move(way));
}

void CarDealershipOnBoarding::ShowCarRecallPhoneBuzz() {
	// Does nothing if OnMissionStarted has already unsubscribed; it matters when the end comes
	// without that.
	MissionsHandler::MissionStarted.RemoveAll(this);
	MissionsHandler::MissionEnded.RemoveAll(this);
	LeaveMap();
	Pointer().End();
	CloseMissionApp();
	Notify(missionCarEndNotification);
	GetPhone().UnlockIcon(AppType::CarRecall);
	EndPhase(OnBoardingPhase::CarDealership);
}

}  // namespace game
