/*
 * On each entry draws a whole number below _numberOfEnteries and gives it to the animator; the
 * previous draw is not remembered.
 */
#include "engine/animation/RandomSelector.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"

namespace engine {

REGISTER_STATE_BEHAVIOUR(RandomSelector);

void RandomSelector::Entered(Animator& animator) const {
	animator.SetInteger(_parameterKey, Random::Below(_numberOfEnteries));
}

}  // namespace engine
