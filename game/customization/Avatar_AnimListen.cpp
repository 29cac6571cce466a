/*
 * Turns shop events into animation: equipping an item fires a trigger, leaving the store plays the
 * idle clip. Both handlers use the animator fetched in Enabled without testing it.
 */
#include "game/customization/Avatar_AnimListen.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"

namespace game {

REGISTER_COMPONENT(Avatar_AnimListen);

void Avatar_AnimListen::Enabled() {
	animator_ = Get<engine::Animator>();
}

void Avatar_AnimListen::OnEquipItem(const ShopItem&) {
	animator_->SetTrigger("ChangeOutfit");
}

void Avatar_AnimListen::OnEXitStore() {
	animator_->Play(ConstStrings::ClipsNames::IdleAvatar, 0, 0.5f);
}

}  // namespace game
