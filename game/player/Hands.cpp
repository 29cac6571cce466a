/*
 * Chooses the hand for a thing and sets the animator's flags for the pose that suits its type.
 * Switching a melee weapon on also stores it as ready to strike, and switching it off clears that.
 */
#include "game/player/Hands.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/player/things/MeleeWeapon.h"

namespace game {

REGISTER_COMPONENT(Hands);

using Parameters = ConstStrings::AnimatorStrings;

void Hands::Created() {
	animator_ = Owner().GetInChildren<engine::Animator>(true);
}

engine::Object& Hands::AnchorFor(const IPickable& item) const {
	return item.GetHand() == IPickable::Hand::Left ? *_holdPositionLeft : *_holdPosition;
}

void Hands::PickedItem(bool holds) {
	animator_->SetBool(Parameters::Holding, holds);
}

void Hands::SetUsableAnimation(IUsable& usable, bool active) {
	switch (usable.Type()) {
		case IUsable::UsableType::PaintGun:
		case IUsable::UsableType::MusicGun: return animator_->SetBool(Parameters::HoldWeapon, active);
		case IUsable::UsableType::Drum: return animator_->SetBool(Parameters::HoldStereo, active);
		case IUsable::UsableType::BoxThrowable: return PickedItem(active);
		case IUsable::UsableType::MeleeWeapon:
			// Must come before the next line, which forgets the weapon whose hit box is to be
			// turned off.
			if (!active && MeleeWeapon) MeleeWeapon->DecativeHitBox();  // in the middle of a blow
			MeleeWeapon = active ? dynamic_cast<game::MeleeWeapon*>(&usable) : nullptr;
	}
}

void Hands::EndPose() {
	// The pose is undone by the item's type, so call this while usableItem still points to it.
	usableItem ? SetUsableAnimation(*usableItem, false) : PickedItem(false);
}

}  // namespace game
