/*
 * Turns its owner by a part of the remaining angle in each frame, so the turn slows down towards
 * its end.
 */
#include "game/world/effects/RotateTowardsTarget.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(RotateTowardsTarget);

void RotateTowardsTarget::Frame() {
	if (!active || !target) return;
	glm::vec3 way = target->Position() - Owner().Position();
	way.y = 0;
	if (glm::length(way) < 1e-5f) return;
	// At speed 10 a frame of 0.02 seconds turns 0.2 of what is left; from 0.1 seconds on the whole
	// turn is made at once.
	const float part = glm::clamp(engine::Clock::Delta() * rotationSpeed, 0.f, 1.f);
	Owner().SetRotation(glm::slerp(Owner().Rotation(), engine::LookRotation(way), part));
}

}  // namespace game
