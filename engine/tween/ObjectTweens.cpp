/*
 * Each function here makes a tween out of one property of an object: a getter reads where it
 * stands when the motion begins, a setter writes every step back through the object's own methods.
 * Positions, scales and punches go straight to Tween::To or Tween::Punch. Rotations tween a plain
 * number or a vector of degrees instead, and keep the starting rotation in a shared block which
 * the getter has to fill before the setter reads it. The object is captured by reference, so the
 * tween also takes it as its owner and ends with it.
 */
#include "engine/tween/ObjectTweens.h"

#include "engine/base/Maths.h"

namespace engine {

namespace {

// A turn is no vector that could be stretched: the part of the way is tweened, from how the object is turned at the
// beginning about the one axis that leads to the target.
Tween Rotate(Object& object, const glm::quat& to, float seconds, glm::quat (*get)(const Object&),
			 void (Object::*set)(const glm::quat&)) {
	struct Way {
		glm::quat from;
		glm::vec3 axis;
		float angle;
	};
	const auto way = std::make_shared<Way>();
	return Tween::To(
		&object,
		[way, to, get, &object] {
			way->from = get(object);
			glm::quat turn = to * glm::inverse(way->from);
			// A quaternion and its negative are the same rotation, but a negative w stands for
			// more than 180 degrees. Changing the sign turns 270 degrees one way into 90 the
			// other.
			if (turn.w < 0) turn = -turn;
			way->angle = glm::angle(turn);
			// Without a noticeable turn there is no axis to read, and any unit vector does as
			// well.
			way->axis = way->angle > 1e-5f ? glm::axis(turn) : Up;
			return 0.f;
		},
		[way, set, &object](float part) { (object.*set)(glm::angleAxis(way->angle * part, way->axis) * way->from); },
		1.f, seconds);
}

}  // namespace

Tween MoveTo(Object& object, const glm::vec3& position, float seconds) {
	return Tween::To(
		&object, [&object] { return object.Position(); }, [&object](const glm::vec3& p) { object.SetPosition(p); },
		position, seconds);
}

Tween MoveLocalTo(Object& object, const glm::vec3& position, float seconds) {
	return Tween::To(
		&object, [&object] { return object.LocalPosition(); },
		[&object](const glm::vec3& p) { object.SetLocalPosition(p); }, position, seconds);
}

Tween RotateTo(Object& object, const glm::quat& rotation, float seconds) {
	return Rotate(
		object, rotation, seconds, [](const Object& o) { return o.Rotation(); }, &Object::SetRotation);
}
Tween RotateLocalTo(Object& object, const glm::quat& rotation, float seconds) {
	return Rotate(
		object, rotation, seconds, [](const Object& o) { return o.LocalRotation(); }, &Object::SetLocalRotation);
}

Tween TurnBy(Object& object, const glm::vec3& degrees, float seconds) {
	// Tweening degrees instead of quaternions keeps whole turns: 720 stays two rounds, where the
	// quaternion of the target would equal no turn at all. Multiplying on the right of the start
	// makes the axes the object's own.
	const auto from = std::make_shared<glm::quat>();
	return Tween::To(
		&object,
		[from, &object] {
			*from = object.LocalRotation();
			return glm::vec3(0);
		},
		[from, &object](const glm::vec3& turned) { object.SetLocalRotation(*from * FromEuler(turned)); }, degrees,
		seconds);
}

Tween ScaleTo(Object& object, const glm::vec3& scale, float seconds) {
	return Tween::To(
		&object, [&object] { return object.LocalScale(); }, [&object](const glm::vec3& s) { object.SetLocalScale(s); },
		scale, seconds);
}
Tween ScaleTo(Object& object, float scale, float seconds) {
	return ScaleTo(object, glm::vec3(scale), seconds);
}

Tween PunchScale(Object& object, const glm::vec3& push, float seconds, int vibrations, float elasticity) {
	return Tween::Punch(
		&object, [&object] { return object.LocalScale(); }, [&object](const glm::vec3& s) { object.SetLocalScale(s); },
		push, seconds, vibrations, elasticity);
}
Tween PunchPosition(Object& object, const glm::vec3& push, float seconds, int vibrations, float elasticity) {
	return Tween::Punch(
		&object, [&object] { return object.LocalPosition(); },
		[&object](const glm::vec3& p) { object.SetLocalPosition(p); }, push, seconds, vibrations, elasticity);
}

}  // namespace engine
