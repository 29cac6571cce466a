#include "engine/session/NetworkTransform.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/NetworkObject.h"

namespace engine {

REGISTER_COMPONENT(NetworkTransform);

constexpr float SecondsBehind = 0.1f;

void NetworkTransform::Spawned() {
	if (HasStateAuthority())
		Tick(0);
	else
		StateChanged();
}

void NetworkTransform::Teleport(const glm::vec3& position, const glm::quat& rotation) {
	Owner().SetPose(position, rotation);
	++jumps_;
}

void NetworkTransform::Tick(float) {
	position_ = Owner().Position();
	rotation_ = Owner().Rotation();
}

void NetworkTransform::StateChanged() {
	if (jumped_ == jumps_) return;
	jumped_ = jumps_;
	Owner().SetPose(position_, rotation_);
}

void NetworkTransform::Frame() {
	if (free_ || !Network().IsSpawned() || HasStateAuthority()) return;
	const float part = std::min(1.f, Clock::RealDelta() / SecondsBehind);
	Owner().SetPose(glm::mix(Owner().Position(), position_, part), glm::slerp(Owner().Rotation(), rotation_, part));
}

}  // namespace engine
