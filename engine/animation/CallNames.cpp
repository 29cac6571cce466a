/*
 * Passes the beginning and the end of a state on to the animator as calls by name; an empty name
 * calls nothing.
 */
#include "engine/animation/CallNames.h"

#include "engine/animation/Animator.h"

namespace engine {

REGISTER_STATE_BEHAVIOUR(CallNames);

void CallNames::Entered(Animator& animator) const {
	if (!entered.empty()) animator.Call(entered);
}

void CallNames::Left(Animator& animator) const {
	if (!left.empty()) animator.Call(left);
}

}  // namespace engine
