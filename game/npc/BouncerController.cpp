/*
 * Makes the bouncer answer thrown things and targets with anger instead of the usual damage.
 * Stinking things leave him unmoved, and anything else goes to NpcController.
 */
#include "game/npc/BouncerController.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/kinds/ITarget.h"
#include "game/player/things/ThrowableStink.h"

namespace game {

REGISTER_COMPONENT(BouncerController);

void BouncerController::Damage(engine::Object& attacker) {
	if (attacker.Get<Throwable>()) {
		// He has smelled worse.
		if (!attacker.Get<ThrowableStink>()) AttackPlayer(&attacker);
	} else if (attacker.Get<ITarget>()) {
		AttackPlayer(&attacker);
	} else {
		NpcController::Damage(attacker);
	}
}

void BouncerController::AttackPlayer(engine::Object*) {
	// Set before the state is evaluated, so that the evaluation finds him angry.
	SetAggroState(true);
	EvaluateState();
	RevaluateState();
}

}  // namespace game
