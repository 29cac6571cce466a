/*
 * Sets one layer's weight on entering; leaving the state does not bring the old weight back.
 */
#include "engine/animation/LayerWeight.h"

#include "engine/animation/Animator.h"

namespace engine {

REGISTER_STATE_BEHAVIOUR(LayerWeight);

void LayerWeight::Entered(Animator& animator) const {
	animator.SetLayerWeight(layer, weight);
}

}  // namespace engine
