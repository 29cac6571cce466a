/*
 * Keeps the turn as Euler angles, adds each drag to y and writes the whole back as a quaternion.
 * Enabling returns to the rotation noted in SetRotationObject.
 */
#include "game/ui/widgets/RotateObject.h"

#include "engine/base/Maths.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"

namespace game {

REGISTER_COMPONENT(RotateObject);

void RotateObject::SetRotationObject(engine::Object* object) {
	_objectToRotate = object;
	_startingRotation = object->Rotation();
	_targetRotation = engine::ToEuler(_startingRotation);
}

void RotateObject::Rotate(float delta) {
	if (!_objectToRotate) return;
	// Kept within one turn: at speed 5, a drag of 4 from 350 degrees makes 370, so 10.
	_targetRotation.y = std::fmod(_targetRotation.y + _rotateSpeed * delta, 360.f);
	_objectToRotate->SetRotation(engine::FromEuler(_targetRotation));
}

void RotateObject::Enabled() {
	if (!_objectToRotate) return;
	_objectToRotate->SetRotation(_startingRotation);
	_targetRotation = engine::ToEuler(_startingRotation);
}

}  // namespace game
