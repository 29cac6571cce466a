/*
 * Converts between Euler angles and quaternions, and measures and limits turns. FromEuler and
 * ToEuler rely on the same order, y * x * z, so changing one means changing the other. Angles come
 * and go in degrees and are radians only inside.
 */
#include "engine/base/Maths.h"

namespace engine {

glm::quat FromEuler(const glm::vec3& degrees) {
	const glm::vec3 half = glm::radians(degrees) * 0.5f;
	const glm::quat x(std::cos(half.x), std::sin(half.x), 0, 0);
	const glm::quat y(std::cos(half.y), 0, std::sin(half.y), 0);
	const glm::quat z(std::cos(half.z), 0, 0, std::sin(half.z));
	return y * x * z;
}

glm::vec3 ToEuler(const glm::quat& rotation) {
	const glm::mat3 m = glm::mat3_cast(glm::normalize(rotation));  // m[column][row]
	// The turned z axis is (sin y cos x, -sin x, cos y cos x), which gives x here and y below.
	// Rounding may push the sine past 1, where asin has no answer, hence the clamp.
	const float sinX = glm::clamp(-m[2][1], -1.f, 1.f);
	glm::vec3 angles;
	angles.x = std::asin(sinX);
	if (std::abs(sinX) < 0.9999f) {
		angles.y = std::atan2(m[2][0], m[2][2]);
		angles.z = std::atan2(m[0][1], m[1][1]);
	} else {  // straight up or down: y and z turn the same way, so y takes it all
		angles.y = std::atan2(-m[0][2], m[0][0]);
		angles.z = 0;
	}
	angles = glm::degrees(angles);
	for (int i = 0; i < 3; ++i) {
		if (angles[i] < 0) angles[i] += 360;
	}
	return angles;
}

glm::quat LookRotation(const glm::vec3& direction, const glm::vec3& up) {
	const glm::vec3 forward = Normalised(direction);
	if (forward == glm::vec3(0)) return {1, 0, 0, 0};
	glm::vec3 right = Normalised(glm::cross(up, forward));
	// An `up` along the direction gives no cross product, so another axis replaces it: Forward
	// when looking steeply up or down, otherwise Up.
	if (right == glm::vec3(0)) right = Normalised(glm::cross(std::abs(forward.y) > 0.9f ? Forward : Up, forward));
	if (right == glm::vec3(0)) right = Right;
	return glm::normalize(glm::quat_cast(glm::mat3(right, glm::cross(forward, right), forward)));
}

float Angle(const glm::vec3& from, const glm::vec3& to) {
	const float lengths = glm::length(from) * glm::length(to);
	if (lengths < 1e-9f) return 0;
	return glm::degrees(std::acos(glm::clamp(glm::dot(from, to) / lengths, -1.f, 1.f)));
}

float Angle(const glm::quat& from, const glm::quat& to) {
	// q and -q are the same rotation, so the sign is dropped. The dot product is the cosine of
	// half the angle: 0.7071 gives 45, doubled to 90.
	const float same = std::min(std::abs(glm::dot(from, to)), 1.f);
	// Turns below about 0.16 degrees count as none, so RotateTowards then returns `to` itself.
	return same > 0.999999f ? 0 : glm::degrees(2 * std::acos(same));
}

float SignedAngle(const glm::vec3& from, const glm::vec3& to, const glm::vec3& axis) {
	const float angle = Angle(from, to);
	// From Forward to Right about Up the cross product is +y, so the angle is +90.
	return glm::dot(axis, glm::cross(from, to)) < 0 ? -angle : angle;
}

glm::quat RotateTowards(const glm::quat& from, const glm::quat& to, float mostDegrees) {
	const float angle = Angle(from, to);
	// With 90 degrees to go and 30 allowed, slerp covers a third of the way.
	return angle <= mostDegrees ? to : glm::slerp(from, to, mostDegrees / angle);
}

}  // namespace engine
