/*
 * Swings an object about the pose it had in Started, reckoning from the clock and not from the
 * last pose, so that no error piles up.
 */
#include "game/world/effects/Afloat.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(Afloat);

void Afloat::Started() {
	place_ = Owner().Position();
	rotation_ = Owner().Rotation();
}

void Afloat::Frame() {
	const auto* body = Get<engine::MeshRenderer>();
	if (!body || !body->IsVisible()) return;
	// No two rock alike.
	const float time = static_cast<float>(engine::Clock::Now()) * glm::two_pi<float>() / period + place_.x + place_.z;
	// The sideways tilt runs at 0.7 of the pace: with a period of 4 seconds it repeats only after
	// about 5.7.
	Owner().SetPose(place_ + glm::vec3(0, rise * std::sin(time), 0),
					rotation_ * engine::FromEuler({tilt * 0.4f * std::cos(time), 0, tilt * std::sin(time * 0.7f)}));
}

}  // namespace game
