#pragma once

#include <btBulletDynamicsCommon.h>

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

// Bullet and the way to and from it. For .cpp files and headers that only the physics itself reads.
namespace engine {

inline btVector3 ToBullet(const glm::vec3& v) {
	return {v.x, v.y, v.z};
}
inline btQuaternion ToBullet(const glm::quat& q) {
	return {q.x, q.y, q.z, q.w};
}
inline btTransform ToBullet(const glm::vec3& position, const glm::quat& rotation) {
	return btTransform(ToBullet(rotation), ToBullet(position));
}
inline glm::vec3 FromBullet(const btVector3& v) {
	return {v.x(), v.y(), v.z()};
}
inline glm::quat FromBullet(const btQuaternion& q) {
	return {q.w(), q.x(), q.y(), q.z()};
}

inline btTransform At(const btVector3& position) {
	return btTransform(btQuaternion::getIdentity(), position);
}

glm::vec3 ClosestOnTriangle(const glm::vec3& point, const glm::vec3& a, const glm::vec3& b, const glm::vec3& c);

}  // namespace engine
