/*
 * Takes the stepping of a camera brain into its own hands in Created, then steps it at the one
 * chosen moment. Without a brain it does nothing.
 */
#include "game/world/effects/CameraStepper.h"

#include "engine/camera/CameraBrain.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"

namespace game {

REGISTER_COMPONENT(CameraStepper);

void CameraStepper::Created() {
	brain_ = Get<engine::CameraBrain>();
	if (brain_) brain_->steppedByHand = true;
}

void CameraStepper::StepIf(When moment) {
	if (moment != when || !brain_) return;
	if (when == When::EveryPhysicsStep)
		brain_->Step(engine::World::PhysicsSeconds);
	else
		brain_->Step();
}

}  // namespace game
