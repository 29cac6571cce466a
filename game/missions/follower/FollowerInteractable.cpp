/*
 * Turns the player's answer to the raised hand into an animator flag, which HighFiveState reads to
 * finish the high five. Enabling it clears the flag for the next offer.
 */
#include "game/missions/follower/FollowerInteractable.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/missions/follower/NpcFollower.h"

namespace game {

REGISTER_COMPONENT(FollowerInteractable);

void FollowerInteractable::Enabled() {
	npcFollwer->animator->SetBool(ConstStrings::AnimatorStrings::IsHighFiveSuccess, false);
}

void FollowerInteractable::Interact(engine::Object&) {
	npcFollwer->animator->SetBool(ConstStrings::AnimatorStrings::IsHighFiveSuccess, true);
	Owner().SetActive(false);
}

}  // namespace game
