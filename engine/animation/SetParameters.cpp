/*
 * Writes one list of parameters on entering and another on leaving, all as floats; the values from
 * before are not kept.
 */
#include "engine/animation/SetParameters.h"

#include "engine/animation/Animator.h"

namespace engine {

REGISTER_STATE_BEHAVIOUR(SetParameters);

void SetParameters::Entered(Animator& animator) const {
	for (const auto& [name, value] : entered) animator.SetFloat(name, value);
}

void SetParameters::Left(Animator& animator) const {
	for (const auto& [name, value] : left) animator.SetFloat(name, value);
}

}  // namespace engine
