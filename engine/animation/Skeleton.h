#pragma once

#include <glm/glm.hpp>

#include <array>

#include "engine/base/Reflect.h"

namespace engine {

// The bones that all bodies share. Models name them for their parts, clips move them, drawing needs only the result.
enum class Bone {
	Hips,
	Spine,
	Head,
	LeftUpperArm,
	LeftLowerArm,
	LeftHand,
	RightUpperArm,
	RightLowerArm,
	RightHand,
	LeftUpperLeg,
	LeftLowerLeg,
	LeftFoot,
	RightUpperLeg,
	RightLowerLeg,
	RightFoot
};
BOOST_DESCRIBE_ENUM(Bone, Hips, Spine, Head, LeftUpperArm, LeftLowerArm, LeftHand, RightUpperArm, RightLowerArm,
					RightHand, LeftUpperLeg, LeftLowerLeg, LeftFoot, RightUpperLeg, RightLowerLeg, RightFoot)
inline constexpr std::size_t BoneCount = 15;

// Where each bone stands in the resting body, in metres from the ground between the feet; the body is 1.75 m tall,
// looks forward (z) and lets its arms hang.
struct RestingBone {
	Bone parent;  // Hips is its own parent
	glm::vec3 position;
};
inline constexpr std::array<RestingBone, BoneCount> RestingBody{{
	{Bone::Hips, {0, 0.95f, 0}},
	{Bone::Hips, {0, 1.10f, 0}},
	{Bone::Spine, {0, 1.48f, 0}},
	{Bone::Spine, {-0.20f, 1.40f, 0}},
	{Bone::LeftUpperArm, {-0.20f, 1.14f, 0}},
	{Bone::LeftLowerArm, {-0.20f, 0.90f, 0}},
	{Bone::Spine, {0.20f, 1.40f, 0}},
	{Bone::RightUpperArm, {0.20f, 1.14f, 0}},
	{Bone::RightLowerArm, {0.20f, 0.90f, 0}},
	{Bone::Hips, {-0.10f, 0.90f, 0}},
	{Bone::LeftUpperLeg, {-0.10f, 0.50f, 0}},
	{Bone::LeftLowerLeg, {-0.10f, 0.09f, 0}},
	{Bone::Hips, {0.10f, 0.90f, 0}},
	{Bone::RightUpperLeg, {0.10f, 0.50f, 0}},
	{Bone::RightLowerLeg, {0.10f, 0.09f, 0}},
}};

// For each bone the way from its place in the resting body to its present one, in the body's own space.
// Whoever animates an object writes it, whoever draws a model with bones on the same object (or above) reads it.
class BodyPose {
public:
	virtual ~BodyPose() = default;
	virtual const std::array<glm::mat4, BoneCount>& BoneMatrices() const = 0;
};

}  // namespace engine
