#pragma once

#include "engine/animation/AnimationClip.h"

namespace engine {

// The written form of a body's movement: keys that name only what changes. Turns are in degrees, places in metres.
//   "keys": [{"at": 0, "Hips": [0, -0.04, 0], "RightFoot": [0, 0, 0.3], "Arms": [10, 0, 8]}, {"at": 0.5, ...}]
//
//   Body, BodyTurn       the whole figure, feet included, against the ground point below it
//   Hips, HipsTurn       the hips against their rest; the feet stay where they are
//   Spine, Head          turns
//   ...Arm, ...Elbow, ...Hand   turns; in place of the first two
//   ...Reach             leads the hand to a place given in the resting body, carried along by the chest
//   ...Pole              where the elbow points meanwhile
//   ...Foot, ...FootTurn the foot's place against its rest, and its turn
//
// The last seven begin with Left or Right; in the plural (Arms, Elbows, Hands, Reaches, Poles, Feet, FootTurns) they
// are written for the right and mirrored for the left. "pose" in a key stands for all that a named pose holds.
class BodyScore {
public:
	static constexpr std::size_t ChannelCount = 20;

	// A set of channel values, as poses and keys give them.
	struct Values {
		std::array<std::optional<glm::vec3>, ChannelCount> channels;
		void Apply(const Values& over);
		// Standing as in the resting body.
		static Values Resting();
	};

	// Members that are no channel are passed over when `alsoAllowed` holds their name, and refused otherwise.
	static Values ReadValues(const Json& json, std::span<const std::string_view> alsoAllowed = {});

	void AddKey(float at, const Values& values, KeyEase ease);
	// The keys so far were half of it; the other half is the same with left and right exchanged.
	void AddMirroredHalf(float halfLength);
	// What these values name will come from the keys that follow, instead of those so far.
	void Forget(const Values& named);
	void SetPeriod(float seconds);
	// Head, elbows and hands come after the rest by so many seconds, which makes a movement soft.
	void SetLag(float seconds) { lag_ = seconds; }

	Pose At(float time) const;

private:
	glm::vec3 Value(std::size_t channel, float time) const;
	void SolveArm(Pose& pose, bool right, float time, const glm::vec3& chest, const glm::quat& chestTurn) const;
	void SolveLeg(Pose& pose, bool right, float time, const glm::vec3& body, const glm::quat& bodyTurn) const;

	std::array<KeyCurve<glm::vec3>, ChannelCount> curves_;
	std::array<KeyCurve<float>, 2> reaching_;  // left, right: how far the hand is led to its place
	float lag_ = 0;
};

// A named pose.
template <>
struct AssetKind<BodyScore::Values> {
	static constexpr auto Name = "pose";
	static void Read(const Json& json, BodyScore::Values& values) { values = BodyScore::ReadValues(json); }
};

}  // namespace engine
