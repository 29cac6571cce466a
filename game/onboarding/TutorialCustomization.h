#pragma once

#include "engine/content/Template.h"
#include "game/onboarding/OnBoardingPhaseBase.h"

namespace game {

class AvatarManager;
class CustomizationShop;
class EnterNameOnBoarding;
class ShopMenuV2;

// The newcomer gives itself a look, and then a name. Everything can be worn here, and what is worn stays theirs.
// Who knows the city already can leave the whole introduction from here.
class TutorialCustomization : public OnBoardingPhaseBase {
public:
	void Init() override;
	void OpenShop() { Run(SpawnShopMenu()); }
	// Asks first.
	void SkipOnBoarding();

private:
	void GoOn();
	void ShowCity();
	engine::Routine SpawnShopMenu();
	void OnTutorialCustomizationDone();
	void OnShopClosed();
	void Skip();
	engine::Task<> KeepOutfitAndLeave();

	static constexpr float moveCameraTime = 2;  // seconds

	engine::Asset<engine::Template> customziationSetupPrefab;
	engine::Asset<engine::Template> _enterNameOnBoardingPrefab;
	engine::Ref<CustomizationShop> customizationShop;
	engine::Ref<ShopMenuV2> customizationUI;
	engine::Ref<AvatarManager> figure_;
	bool skipped_ = false;

	BOOST_DESCRIBE_CLASS(TutorialCustomization, (OnBoardingPhaseBase), (SkipOnBoarding), (),
						 (customziationSetupPrefab, _enterNameOnBoardingPrefab))
};

}  // namespace game
