#include "engine/session/NetworkTransform.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/NetworkObject.h"

namespace engine {

REGISTER_COMPONENT(NetworkTransform);

namespace {

constexpr float SecondsBehind = 0.13f;  // somewhat more than until the next word, so that nobody halts between two
constexpr float Haste = 2;              // of whoever makes up for a silence

}  // namespace

void NetworkTransform::Spawned() {
	Tick(0);
}

void NetworkTransform::Tick(float) {
	position_ = Owner().Position();
	rotation_ = Owner().Rotation();
}

void NetworkTransform::StateChanged() {
	untilThere_ = SecondsBehind;
}

void NetworkTransform::Frame() {
	if (free_ || !Network().IsSpawned() || HasStateAuthority()) return;
	const float seconds = Clock::RealDelta();
	const float part = seconds < untilThere_ ? seconds / untilThere_ : 1;
	untilThere_ = std::max(0.f, untilThere_ - seconds);
	const glm::vec3 way = (position_ - Owner().Position()) * part;
	const float most = fastest_ * Haste * seconds;
	Owner().SetPose(Owner().Position() + (glm::length(way) > most ? glm::normalize(way) * most : way),
					glm::slerp(Owner().Rotation(), rotation_, part));
}

}  // namespace engine
