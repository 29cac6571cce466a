/*
 * Plays the configured state on the same object's Animator when the component starts.
 */
#include "game/ui/widgets/PlayAnimation.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(PlayAnimation);

void PlayAnimation::Started() {
	Get<engine::Animator>()->Play(stateToPlay);
}

}  // namespace game
