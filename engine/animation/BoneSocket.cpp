/*
 * Sets its owner's place and turn from one bone of the nearest animator above, which is looked up
 * once and kept until the component is enabled again.
 */
#include "engine/animation/BoneSocket.h"

#include "engine/animation/Animator.h"
#include "engine/base/Maths.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(BoneSocket);

void BoneSocket::Enabled() {
	animator_ = nullptr;
	Follow();
}

void BoneSocket::Follow() {
	if (!animator_) animator_ = Owner().GetInParents<Animator>();
	if (!animator_) return;
	const glm::quat rotation = animator_->BoneRotation(bone_);
	// The offset runs along the bone's axes, so it is turned with the bone before it is added.
	Owner().SetPose(animator_->BonePosition(bone_) + rotation * offset_, rotation * FromEuler(turn_));
}

}  // namespace engine
