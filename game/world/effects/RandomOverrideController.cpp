/*
 * Fetches the animator whenever it is enabled, puts a randomly picked clip under clipName and
 * plays that name.
 */
#include "game/world/effects/RandomOverrideController.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(RandomOverrideController);

void RandomOverrideController::Enabled() {
	animator = Get<engine::Animator>();
	SetRandomAnimationClip();
}

void RandomOverrideController::SetRandomAnimationClip() {
	// With nothing to pick from, the animator is left as it is.
	if (clips.empty()) return;
	animator->SetClip(clipName, engine::Random::Pick(clips).Get());
	animator->Play(clipName);
}

}  // namespace game
