/*
 * Asks the stage to show the strike hint when a collider with a PlayerControllor enters, then
 * deactivates its own object so the hint isn't repeated.
 */
#include "game/onboarding/HitIndicatorCollider.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/onboarding/FirstStageOnBoarding.h"
#include "game/player/PlayerControllor.h"

namespace game {

REGISTER_COMPONENT(HitIndicatorCollider);

void HitIndicatorCollider::TriggerEntered(engine::Collider& other) {
	if (!other.Get<PlayerControllor>()) return;
	firstStageOnBoarding->SetIndicatorToHitButton();
	Owner().SetActive(false);
}

}  // namespace game
