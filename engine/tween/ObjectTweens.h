#pragma once

#include "engine/scene/Object.h"
#include "engine/tween/Tween.h"

// Tweens for where an object is, how it is turned and how large it is. They belong to the object.
namespace engine {

Tween MoveTo(Object& object, const glm::vec3& position, float seconds);
Tween MoveLocalTo(Object& object, const glm::vec3& position, float seconds);
// By the shortest way.
Tween RotateTo(Object& object, const glm::quat& rotation, float seconds);
Tween RotateLocalTo(Object& object, const glm::quat& rotation, float seconds);
// Degrees about the object's own axes, on top of how it is turned; full turns and more.
Tween TurnBy(Object& object, const glm::vec3& degrees, float seconds);
Tween ScaleTo(Object& object, const glm::vec3& scale, float seconds);
Tween ScaleTo(Object& object, float scale, float seconds);
Tween PunchScale(Object& object, const glm::vec3& push, float seconds, int vibrations = 10, float elasticity = 1);
Tween PunchPosition(Object& object, const glm::vec3& push, float seconds, int vibrations = 10, float elasticity = 1);

}  // namespace engine
