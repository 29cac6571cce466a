/*
 * Mixes poses, exchanges their left and right, and adds their turns up along the skeleton. A pose
 * holds turns against the parent bone, so Stand has to walk from the hips outwards before places
 * in the body's space are known. ToMatrices builds on Stand.
 */
#include "engine/animation/Pose.h"

#include "engine/base/Maths.h"

namespace engine {

namespace {

// The shorter way round, without the cost of a true slerp: neighbouring poses are close.
glm::quat Between(const glm::quat& a, const glm::quat& b, float part) {
	// A quaternion and its negative are the same turn; with a negative dot product the second one
	// is flipped, so that the mix doesn't go the long way round.
	const float to = glm::dot(a, b) < 0 ? -part : part;
	const float from = 1 - part;
	const glm::quat q(a.w * from + b.w * to, a.x * from + b.x * to, a.y * from + b.y * to, a.z * from + b.z * to);
	return q * (1 / std::sqrt(glm::dot(q, q)));
}

// Left and right limbs lie three apart in Bone: LeftHand, 5, gives RightHand, 8, and RightFoot,
// 14, gives LeftFoot, 11. Hips, Spine and Head stay themselves.
Bone Opposite(Bone bone) {
	const int index = static_cast<int>(bone);
	constexpr int leftArm = static_cast<int>(Bone::LeftUpperArm), rightArm = static_cast<int>(Bone::RightUpperArm);
	constexpr int leftLeg = static_cast<int>(Bone::LeftUpperLeg), rightLeg = static_cast<int>(Bone::RightUpperLeg);
	if (index < leftArm) return bone;
	if (index < rightArm) return static_cast<Bone>(index + 3);
	if (index < leftLeg) return static_cast<Bone>(index - 3);
	return static_cast<Bone>(index < rightLeg ? index + 3 : index - 3);
}

}  // namespace

void Blend(Pose& pose, const Pose& towards, float part, BoneMask bones) {
	if (part <= 0) return;
	if (part >= 1 && bones == AllBones) {
		pose = towards;
		return;
	}
	// The shift of the hips belongs to the Hips bone, so a mask without it leaves the body where
	// it is.
	if (bones & MaskOf(Bone::Hips)) pose.hips += (towards.hips - pose.hips) * part;
	for (std::size_t i = 0; i < BoneCount; ++i) {
		if (bones >> i & 1) pose.turns[i] = Between(pose.turns[i], towards.turns[i], part);
	}
}

Pose Mirrored(const Pose& pose) {
	Pose mirrored;
	mirrored.hips = pose.hips * glm::vec3(-1, 1, 1);
	for (std::size_t i = 0; i < BoneCount; ++i) {
		const glm::quat& turn = pose.turns[i];
		// Mirroring in the plane x = 0 keeps the turn about x and reverses those about y and z.
		mirrored[Opposite(static_cast<Bone>(i))] = glm::quat(turn.w, turn.x, -turn.y, -turn.z);
	}
	return mirrored;
}

StandingBones Stand(const Pose& pose) {
	StandingBones bones;
	bones.positions[0] = RestingBody[0].position + pose.hips;
	bones.rotations[0] = pose.turns[0];
	for (std::size_t i = 1; i < BoneCount; ++i) {  // parents come first
		const auto parent = static_cast<std::size_t>(RestingBody[i].parent);
		bones.positions[i] = bones.positions[parent] +
							 bones.rotations[parent] * (RestingBody[i].position - RestingBody[parent].position);
		bones.rotations[i] = bones.rotations[parent] * pose.turns[i];
	}
	return bones;
}

void ToMatrices(const Pose& pose, std::array<glm::mat4, BoneCount>& matrices) {
	const StandingBones bones = Stand(pose);
	for (std::size_t i = 0; i < BoneCount; ++i) {
		const glm::mat3 turn = glm::mat3_cast(bones.rotations[i]);
		matrices[i] = glm::mat4(turn);
		// Chosen so that the joint's resting place lands on its present position; points around it
		// turn about the joint.
		matrices[i][3] = glm::vec4(bones.positions[i] - turn * RestingBody[i].position, 1);
	}
}

}  // namespace engine
