/*
 * Turns its object between two rotations and widens or narrows an optional effect in step.
 * isOpened makes a repeated Open or Close do nothing.
 */
#include "game/customization/house/HouseDoor.h"

#include "engine/base/Maths.h"
#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"

namespace game {

REGISTER_COMPONENT(HouseDoor);

void HouseDoor::Open() {
	if (isOpened) return;
	isOpened = true;
	Swing(targetDoorRotation, 1);
}

void HouseDoor::Close() {
	if (!isOpened) return;
	isOpened = false;
	Swing(originalDoorRotation, 0);
}

void HouseDoor::Swing(const glm::vec3& rotation, float effect) {
	// A door told to shut halfway through opening must not be turned by two tweens at once.
	swing_.Kill();
	swing_ = engine::RotateLocalTo(Owner(), engine::FromEuler(rotation), doorAnimationDuration);
	if (!doorEffect) return;
	spread_.Kill();
	const glm::vec3 scale = doorEffect->LocalScale();
	spread_ = engine::ScaleTo(*doorEffect, glm::vec3(effect, scale.y, scale.z), doorAnimationDuration);
}

}  // namespace game
