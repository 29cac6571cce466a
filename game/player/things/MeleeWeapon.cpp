/*
 * Starts the swing animation on whoever uses the weapon, and switches the weapon's hurt box on and
 * off; a missing animator or hurt box is passed over.
 */
#include "game/player/things/MeleeWeapon.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"

namespace game {

REGISTER_COMPONENT(MeleeWeapon);

void MeleeWeapon::Use(engine::Object& user) {
	if (auto* body = user.GetInChildren<engine::Animator>())
		body->SetTrigger(ConstStrings::PlayerAnimatorStrings::Swing);
}

void MeleeWeapon::ActivateHitBox() {
	if (hurtBox) hurtBox->SetActive(true);
}
void MeleeWeapon::DecativeHitBox() {
	if (hurtBox) hurtBox->SetActive(false);
}

}  // namespace game
