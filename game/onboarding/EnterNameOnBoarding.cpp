/*
 * Moves the pointing hand through the entry of the name: to the field, to the accept button once
 * the text changes, and away on submitting or accepting. When the dialog closes, it announces the
 * name and closes the shop.
 */
#include "game/onboarding/EnterNameOnBoarding.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "game/customization/ShopMenuV2.h"
#include "game/onboarding/TutorialCustomization.h"
#include "game/ui/guide/IndicatorSystem.h"
#include "game/ui/guide/TutorialIndicator.h"
#include "game/ui/popups/ChangeNameDialog.h"

namespace game {

REGISTER_COMPONENT(EnterNameOnBoarding);

void EnterNameOnBoarding::AddCallback(ShopMenuV2& shop, CustomizationShop&, TutorialCustomization& phase) {
	IndicatorSystem& pointers = IndicatorSystem::Instance();
	pointers.PointAt(inputField->Owner());
	inputField->OnChanged.Add(this, [this, &pointers] { pointers.PointAt(acceptButton->Owner()); });
	// A refusal is written where the hand would be.
	inputField->OnSubmitted.Add(this, [&pointers] { pointers.End(); });
	acceptButton->OnClick.Add(this, [&pointers] { pointers.End(); });
	// Holds the shop by reference, so the shop has to outlive this subscription.
	Get<ChangeNameDialog>()->MenuClosed.Add(&phase, [&shop, &pointers] {
		pointers.End();
		OnNameEntered();
		shop.CloseMenu(false);
	});
}

}  // namespace game
