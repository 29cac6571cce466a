/*
 * Works out the pose of one virtual camera per step: first the place, damped and pulled in before
 * walls, then the aim, then the tremble of a hand. Place and aim are carried from step to step,
 * and a pending snap lets one step take the wanted values undamped. Activation enters the camera
 * in the world's list, where brains find it.
 */
#include "engine/camera/VirtualCamera.h"

#include "engine/base/Maths.h"
#include "engine/camera/Cameras.h"
#include "engine/camera/MixingCamera.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(VirtualCamera);

namespace {

// The part of the way that is done in a frame when nearly all of it shall be done after `damping` seconds.
float CatchUp(float damping, float seconds) {
	// After `damping` seconds e^-4.6 is left, about 1%, however many frames that takes: two halves
	// leave 10% of 10%.
	return damping > 0 ? 1 - std::exp(-4.6f * seconds / damping) : 1;
}

}  // namespace

void VirtualCamera::Enabled() {
	World::Current().Use<Cameras>().Add(*this);
	snaps_ = true;
	pose_ = {Owner().Position(), Owner().Rotation(), fieldOfView};
}

void VirtualCamera::Disabled() {
	World::Current().Use<Cameras>().Remove(*this);
}

bool VirtualCamera::IsPart() const {
	return Owner().Parent() && Owner().Parent()->Get<MixingCamera>();
}

void VirtualCamera::Zoom(float factor) {
	zoom_ = glm::clamp(zoom_ * factor, zoomLimits_.x, zoomLimits_.y);
}

void VirtualCamera::Step(float seconds) {
	pose_.fieldOfView = fieldOfView;
	pose_.position = Owner().Position();
	if (snaps_) aim_ = Owner().Rotation();
	if (follow_) FollowTarget(seconds);
	// With only something to follow, the aim turns by as much as the bearing did since the last
	// step, so the old bearing may be replaced only afterwards.
	if (lookAt_)
		LookAtTarget(seconds);
	else if (follow_)
		aim_ = Bearing() * glm::inverse(lastBearing_) * aim_;  // turns along
	else
		aim_ = Owner().Rotation();
	lastBearing_ = Bearing();
	pose_.rotation = aim_;
	snaps_ = false;
	// The object gets the aim without the tremble; a camera that reads its aim back from the
	// object would otherwise add up one tremble after another.
	Owner().SetPose(pose_.position, aim_);
	if (shakiness_ > 0) Tremble(seconds);
}

glm::quat VirtualCamera::Bearing() const {
	if (!follow_ || binding_ == Binding::World) return {1, 0, 0, 0};
	if (binding_ == Binding::Target) return follow_->Rotation();
	// Only the level part counts, so a target that tips forward doesn't tilt the offset.
	return LookRotation(follow_->Forward() * glm::vec3(1, 0, 1));
}

void VirtualCamera::FollowTarget(float seconds) {
	const glm::vec3 target = follow_->Position();
	const glm::quat frame = Bearing();
	const glm::vec3 wanted = target + frame * offset_ * zoom_;

	// Something that is put elsewhere takes its camera along; the view then needs no chase across the city.
	constexpr float jump = 8;
	// A target that moves 20 metres in one step shifts the place by the same 20, so the lag it had
	// stays as it was.
	if (snaps_)
		place_ = wanted;
	else if (glm::distance(target, lastTarget_) > jump)
		place_ += target - lastTarget_;
	lastTarget_ = target;
	glm::vec3 way = glm::inverse(frame) * (wanted - place_);
	for (int i = 0; i < 3; ++i) way[i] *= CatchUp(damping_[i], seconds);
	place_ += frame * way;
	pose_.position = place_;

	const Cameras& cameras = World::Current().Use<Cameras>();
	if (obstacleRadius_ <= 0 || !cameras.FreeWay) return;
	const glm::vec3 from = lookAt_ ? lookAt_->ToWorld(aimOffset_) : target + glm::vec3(0, 1.4f, 0);
	const float now = glm::clamp(cameras.FreeWay(from, place_, obstacleRadius_, obstacles_.bits), 0.05f, 1.f);
	// In front of a wall at once, back again slowly.
	free_ = snaps_ || now < free_ ? now : free_ + (now - free_) * CatchUp(1.2f, seconds);
	// Only the pose moves in; the place keeps its own course, so a wall doesn't disturb the
	// damping.
	pose_.position = glm::mix(from, place_, free_);
}

void VirtualCamera::LookAtTarget(float seconds) {
	const glm::vec3 way = lookAt_->ToWorld(aimOffset_) - pose_.position;
	// So short a way has no usable direction; the aim stays.
	if (glm::length(way) < 1e-3f) return;
	const glm::quat wanted = LookRotation(way);
	aim_ = snaps_ ? wanted : glm::slerp(aim_, wanted, CatchUp(aimDamping_, seconds));
}

void VirtualCamera::Tremble(float seconds) {
	shakeTime_ += seconds;
	const float t = shakeTime_;
	const glm::vec3 turn(std::sin(t * 1.3f) + 0.5f * std::sin(t * 2.9f + 1),
						 std::sin(t * 1.1f + 2) + 0.5f * std::sin(t * 2.3f), 0.4f * std::sin(t * 0.9f + 4));
	pose_.rotation = aim_ * FromEuler(turn * shakiness_);
}

}  // namespace engine
