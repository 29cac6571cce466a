#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

#include <cmath>

// Space is in metres: x right, y up, z forward. A positive turn about y leads from z to x.
namespace engine {

inline constexpr glm::vec3 Right{1, 0, 0};
inline constexpr glm::vec3 Up{0, 1, 0};
inline constexpr glm::vec3 Forward{0, 0, 1};

// Degrees; turns about z first, then x, then y.
glm::quat FromEuler(const glm::vec3& degrees);
// Each angle within 0..360.
glm::vec3 ToEuler(const glm::quat& rotation);

// Looks along the direction with the head towards `up`; a direction without length gives no turn.
glm::quat LookRotation(const glm::vec3& direction, const glm::vec3& up = Up);

// Zero when the vector is too short to have a direction.
inline glm::vec3 Normalised(const glm::vec3& v) {
	const float length = glm::length(v);
	return length > 1e-5f ? v / length : glm::vec3(0);
}

// From `from` to `to` about the axis, -180..180 degrees.
float SignedAngle(const glm::vec3& from, const glm::vec3& to, const glm::vec3& axis);
float Angle(const glm::vec3& from, const glm::vec3& to);
float Angle(const glm::quat& from, const glm::quat& to);

template <class T>
T MoveTowards(T from, T to, float most) {
	const auto way = to - from;
	const float length = [&] {
		if constexpr (std::is_arithmetic_v<T>)
			return std::abs(way);
		else
			return glm::length(way);
	}();
	return length <= most || length == 0 ? to : from + way * (most / length);
}
glm::quat RotateTowards(const glm::quat& from, const glm::quat& to, float mostDegrees);

inline float Lerp(float from, float to, float part) {
	return from + (to - from) * glm::clamp(part, 0.f, 1.f);
}
inline float InverseLerp(float from, float to, float value) {
	return from == to ? 0 : glm::clamp((value - from) / (to - from), 0.f, 1.f);
}

}  // namespace engine
