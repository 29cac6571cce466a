/*
 * Offers a choice of packages, then leads the player to the wardrobe at home and waits for it to
 * be opened and closed. The choice is kept among the finished missions under a prefix, so Init can
 * tell on a later start whether to show the packages or go straight to HandlePhoneBuzz. From there
 * each handler takes itself off its event and registers the next, until OnFinished ends the phase.
 */
#include "game/onboarding/TutorialRewardPackage.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/ShopItems.h"
#include "game/customization/ShopMenuV2.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/missions/screens/MissionTrackingUI.h"
#include "game/onboarding/guide/InteractablePointer.h"
#include "game/player/GenericInteractable.h"
#include "game/ui/PhoneBuzz.h"
#include "game/world/KeysArea.h"

namespace game {

REGISTER_COMPONENT(TutorialRewardPackage);

namespace {

constexpr std::string_view Chosen = "Present_";  // and what it was

}  // namespace

// Whoever closed the game after choosing goes on with what they chose.
void TutorialRewardPackage::Init() {
	const auto& done = PlayerData::Current().onBoardingFinishedMissions;
	const auto chosen = std::ranges::find_if(done, [](const std::string& id) { return id.starts_with(Chosen); });
	if (chosen == done.end()) return Later(delay, &TutorialRewardPackage::ShowPackages);
	// Cuts off the 8 characters of the prefix, so that Present_jacket gives the id jacket. The
	// item is null if the data found is not a ShopItem.
	DataContainer::Inventory.specifytItem =
		std::dynamic_pointer_cast<ShopItem>(DataContainer::GetCustomizationData(chosen->substr(Chosen.size())));
	HandlePhoneBuzz();
}

void TutorialRewardPackage::ShowPackages() {
	DataContainer::Inventory.RemovePlayerPrefs();
	RewardsFeatureUI::OnRewardScreenEnded.Add(this, &TutorialRewardPackage::HandlePhoneBuzz);
	RewardsFeatureUI::Instance->OnDisableUnlockFeature.Add(this, &TutorialRewardPackage::Remember);
	RewardsFeatureUI::Instance->ShowPackageRewards();
}

void TutorialRewardPackage::Remember() {
	RewardsFeatureUI::Instance->OnDisableUnlockFeature.RemoveAll(this);
	// Without a chosen item nothing is stored, and the next start shows the packages again.
	if (const auto& present = DataContainer::Inventory.specifytItem) MissionFinished(std::string(Chosen) + present->id);
}

// The clothes hang at home.
void TutorialRewardPackage::HandlePhoneBuzz() {
	// Control comes here after the reward screen, or directly from Init, where this listener was
	// not added.
	RewardsFeatureUI::OnRewardScreenEnded.Remove(this, &TutorialRewardPackage::HandlePhoneBuzz);
	Notify(newClothNotification);
	const auto& keys = LocalizationKeys::Instance();
	MissionTrackingUI::Instance->SetMissionCardData(keys.Custom_Mission1_Name, keys.Custom_Mission1_Desc);
	Pointer().Begin(KeysArea::Instance->customizationInteractable->Owner(), InteractableSprite::PCCustomization,
					arrowOffset);
	Way().Lead({Pointer().Button()});
	GlobalEventSystem::Instance->Listen(GEvent::CustomizationShopOpened, this, &TutorialRewardPackage::HandleFinish);
}

void TutorialRewardPackage::HandleFinish() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::CustomizationShopOpened, this,
												&TutorialRewardPackage::HandleFinish);
	PhoneBuzz::Instance->Withdraw(newClothNotification);
	Pointer().End();
	const engine::Ref<ShopMenuV2> wardrobe = engine::World::Current().Find<ShopMenuV2>();
	// Both controls give null once the screen is gone, or if none was found, since the Ref is
	// tested at each call.
	Way().Lead({[wardrobe] { return wardrobe ? &wardrobe->ExitButton()->Owner() : nullptr; },
				[wardrobe] { return wardrobe ? wardrobe->WantedCell() : nullptr; }});
	GlobalEventSystem::Instance->Listen(GEvent::CustomizationShopClosed, this, &TutorialRewardPackage::OnFinished);
}

// Closing the wardrobe is enough to end the phase; what was put on is not checked.
void TutorialRewardPackage::OnFinished() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::CustomizationShopClosed, this,
												&TutorialRewardPackage::OnFinished);
	MissionTrackingUI::Instance->RemoveMissionCardData();
	Way().End();
	EndPhase(OnBoardingPhase::LootBox);
	Owner().Destroy();
}

}  // namespace game
