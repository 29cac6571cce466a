#pragma once

#include <array>

#include "engine/animation/Skeleton.h"

namespace engine {

// A set of bones.
using BoneMask = uint32_t;
inline constexpr BoneMask AllBones = (1u << BoneCount) - 1;
constexpr BoneMask MaskOf(Bone bone) {
	return 1u << static_cast<int>(bone);
}

// How a body holds itself at one moment.
struct Pose {
	glm::vec3 hips{0};                         // metres from where they rest
	std::array<glm::quat, BoneCount> turns{};  // against the parent bone

	Pose() { turns.fill({1, 0, 0, 0}); }

	const glm::quat& operator[](Bone bone) const { return turns[static_cast<std::size_t>(bone)]; }
	glm::quat& operator[](Bone bone) { return turns[static_cast<std::size_t>(bone)]; }
};

// Moves the bones of the mask a part of the way to another pose; part 1 takes it over.
void Blend(Pose& pose, const Pose& towards, float part, BoneMask bones = AllBones);

// Left for right.
Pose Mirrored(const Pose& pose);

// Where the bones stand in the body's space.
struct StandingBones {
	std::array<glm::vec3, BoneCount> positions;
	std::array<glm::quat, BoneCount> rotations;
};
StandingBones Stand(const Pose& pose);

// What drawing needs: for each bone the way from its place in the resting body.
void ToMatrices(const Pose& pose, std::array<glm::mat4, BoneCount>& matrices);

}  // namespace engine
