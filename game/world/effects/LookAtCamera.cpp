/*
 * Turns its owner each late frame so that it faces straight away from the camera, which it looks
 * for until there is one.
 */
#include "game/world/effects/LookAtCamera.h"

#include "engine/base/Maths.h"
#include "engine/camera/CameraBrain.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"

namespace game {

REGISTER_COMPONENT(LookAtCamera);

void LookAtCamera::LateFrame() {
	if (!camera_) camera_ = engine::World::Current().Find<engine::CameraBrain>();
	if (!camera_) return;
	glm::vec3 away = Owner().Position() - camera_->Owner().Position();
	away.y = 0;
	// Directly above or below the camera no direction is left, and the last rotation stays.
	if (glm::length(away) > 1e-5f) Owner().SetRotation(engine::LookRotation(away));
}

}  // namespace game
