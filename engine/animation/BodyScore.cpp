/*
 * Works out the pose of a body at a given time from curves of keys, one curve for each channel of
 * movement. ReadValues turns JSON into a set of channel values, AddKey puts such a set on the
 * curves, and AddMirroredHalf, Forget and SetPeriod reshape them as a whole. At then reads the
 * curves and builds the pose from the hips outwards, since arms and legs are solved from where
 * chest and hips have come to. A second pair of curves, reaching_, runs beside those of the arms
 * and says how far an arm is led by a target place instead of by its turns.
 */
#include "engine/animation/BodyScore.h"

#include "engine/base/Maths.h"

namespace engine {

using BodyPoseValues = BodyScore::Values;
REGISTER_ASSET(BodyPoseValues);

namespace {

// Indexes the curves and the values alike. For a pair the name stands for the left one, and adding
// 1 gives the right one: Reach is 12 on the left, 13 on the right.
enum Channel : std::size_t {
	Body,
	BodyTurn,
	Hips,
	HipsTurn,
	Spine,
	Head,
	Arm,  // from here on in pairs, left before right
	Elbow = Arm + 2,
	Hand = Elbow + 2,
	Reach = Hand + 2,
	Pole = Reach + 2,
	Foot = Pole + 2,
	FootTurn = Foot + 2,
};
static_assert(FootTurn + 2 == BodyScore::ChannelCount);

// `turns` tells angles from places, which are mirrored differently. An empty `plural` marks a
// channel without sides.
struct ChannelName {
	std::string_view name;
	std::string_view plural;
	Channel channel;
	bool turns;
	glm::vec3 rest{0};  // of the right one
};
// Must keep the order of Channel, because Describe finds an entry by counting.
constexpr std::array Names{
	ChannelName{"Body", "", Body, false},
	ChannelName{"BodyTurn", "", BodyTurn, true},
	ChannelName{"Hips", "", Hips, false},
	ChannelName{"HipsTurn", "", HipsTurn, true},
	ChannelName{"Spine", "", Spine, true},
	ChannelName{"Head", "", Head, true},
	ChannelName{"Arm", "Arms", Arm, true},
	ChannelName{"Elbow", "Elbows", Elbow, true},
	ChannelName{"Hand", "Hands", Hand, true},
	ChannelName{"Reach", "Reaches", Reach, false, {0.2f, 0.9f, 0}},
	ChannelName{"Pole", "Poles", Pole, false, {0.5f, -0.8f, -0.5f}},
	ChannelName{"Foot", "Feet", Foot, false},
	ChannelName{"FootTurn", "FootTurns", FootTurn, true},
};

const ChannelName& Describe(std::size_t channel) {
	// A pair shares one entry: channel 13, the right Reach, gives 6 + (13 - 6) / 2 = 9, which is
	// "Reach".
	const std::size_t named = channel < Arm ? channel : Arm + (channel - Arm) / 2;
	return Names[named];
}
bool IsLeft(std::size_t channel) {
	return channel >= Arm && (channel - Arm) % 2 == 0;
}

glm::vec3 MirroredValue(const glm::vec3& value, bool turns) {
	// Left and right are mirrored along x. A place changes sides, while a turn about x stays and
	// those about y and z reverse.
	return turns ? glm::vec3(value.x, -value.y, -value.z) : glm::vec3(-value.x, value.y, value.z);
}

glm::vec3 RestOf(std::size_t channel) {
	const ChannelName& described = Describe(channel);
	return IsLeft(channel) ? MirroredValue(described.rest, described.turns) : described.rest;
}

std::size_t Opposite(std::size_t channel) {
	if (channel < Arm) return channel;
	return IsLeft(channel) ? channel + 1 : channel - 1;
}

// Where a bone's joint is in the resting body. BodyScore has a member of the same name that hides
// this one, hence engine::At in its methods.
const glm::vec3& At(Bone bone) {
	return RestingBody[static_cast<std::size_t>(bone)].position;
}

// The turn that brings the y axis to `up` and the z axis as near to `front` as a right angle
// allows. `up` must have length 1, and `front` must not run along it, or there is nothing left to
// normalise.
glm::quat Basis(const glm::vec3& up, const glm::vec3& front) {
	const glm::vec3 forward = glm::normalize(front - up * glm::dot(front, up));
	return glm::normalize(glm::quat_cast(glm::mat3(glm::cross(up, forward), up, forward)));
}

// Both turns are in the space of the points given to Bend, not relative to the parent bone;
// callers convert them.
struct Limb {
	glm::quat upper;
	glm::quat lower;
};

// Bends a limb of two bones, hanging down at rest, so that its end comes to the target and its joint points to `pole`.
Limb Bend(const glm::vec3& root, const glm::vec3& target, float upper, float lower, glm::vec3 pole, bool jointInFront) {
	const glm::vec3 way = target - root;
	// Keeps the distance to what a triangle of these bones can span: lengths 0.3 and 0.25 allow
	// 0.06 to about 0.55. A target farther off is pointed at but not reached, and the limb stays
	// slightly bent, so its joint keeps a side.
	const float distance = glm::clamp(glm::length(way), std::abs(upper - lower) + 0.01f, (upper + lower) * 0.9995f);
	const glm::vec3 direction = Normalised(way) == glm::vec3(0) ? glm::vec3(0, -1, 0) : Normalised(way);
	// Only the part of the pole at right angles to the limb can say where the joint goes. If
	// hardly any is left, some other direction at right angles has to do, made from an axis that
	// the limb doesn't run along.
	pole -= direction * glm::dot(pole, direction);
	if (glm::length(pole) < 1e-3f) pole = glm::cross(direction, std::abs(direction.x) < 0.9f ? Right : Up);
	pole = glm::normalize(pole);

	// Law of cosines for the angle at the root. With both bones and the distance 0.5 it gives 0.25
	// / 0.5 = 0.5, so the upper bone leans 60 degrees from the straight way towards the pole.
	const float cosine = (upper * upper + distance * distance - lower * lower) / (2 * upper * distance);
	const float angle = std::acos(glm::clamp(cosine, -1.f, 1.f));
	const glm::vec3 first = direction * std::cos(angle) + pole * std::sin(angle);
	// From the joint to the limb's end, which lies `distance` along the way.
	const glm::vec3 second = glm::normalize(direction * distance - first * upper);
	// The joint's front looks along the pole or away from it. Nearly stretched limbs keep the same hinge.
	const glm::vec3 front = jointInFront ? pole : -pole;
	// The bones hang down at rest, so a bone's up is against the direction it points in.
	const glm::quat upperTurn = Basis(-first, front);
	const glm::vec3 hinge = upperTurn * Right;
	// Building the front from the upper bone's hinge gives both bones the same side axis, so the
	// joint bends like a hinge without twisting.
	return {upperTurn, Basis(-second, glm::cross(hinge, -second))};
}

}  // namespace

// Channels that `over` leaves empty stay, except that new arm turns drop an old reach and the
// other way round. The dropping must come before the copying, or values just taken over would be
// lost.
void BodyScore::Values::Apply(const Values& over) {
	for (std::size_t side = 0; side < 2; ++side) {  // the latest word on an arm holds: led by turns or by a place
		if (over.channels[Arm + side]) channels[Reach + side].reset();
		if (over.channels[Reach + side]) channels[Arm + side].reset();
	}
	for (std::size_t i = 0; i < ChannelCount; ++i) {
		if (over.channels[i]) channels[i] = over.channels[i];
	}
}

BodyScore::Values BodyScore::Values::Resting() {
	Values values;
	for (std::size_t i = 0; i < ChannelCount; ++i) {
		// Reach stays empty, because a key with it would make the target lead the arm.
		if (i < Reach || i >= Reach + 2) values.channels[i] = RestOf(i);
	}
	return values;
}

BodyScore::Values BodyScore::ReadValues(const Json& json, std::span<const std::string_view> alsoAllowed) {
	Values values;
	if (const auto pose = json.find("pose"); pose != json.end())
		values = Content::Load<Values>(pose->get<std::string>());
	// Gathered apart from the named pose and applied at the end, so that a reach given here
	// replaces the pose's arm turns wherever "pose" stands in the JSON.
	Values own;
	for (const auto& [name, value] : json.items()) {
		if (name == "pose" || std::ranges::find(alsoAllowed, name) != alsoAllowed.end()) continue;
		bool known = false;
		for (const ChannelName& channel : Names) {
			const bool paired = !channel.plural.empty();
			const bool both = paired && name == channel.plural;
			const bool left = paired && name.starts_with("Left") && name.substr(4) == channel.name;
			const bool right = paired && name.starts_with("Right") && name.substr(5) == channel.name;
			// A paired channel needs its side or the plural: "LeftArm", "RightArm" or "Arms",
			// while a plain "Arm" ends in the error below.
			if (!both && !left && !right && (paired || name != channel.name)) continue;
			known = true;
			glm::vec3 read;
			try {
				ReadJson(value, read);
			} catch (const std::exception& error) {
				throw JsonError(name + ": " + error.what());
			}
			// A plural gives the right side's value: "Arms" with 10, 20, 30 sets the right arm so
			// and the left one to 10, -20, -30. A value for the left alone is taken as written.
			if (both)
				own.channels[channel.channel] = MirroredValue(read, channel.turns);
			else if (left || !paired)
				own.channels[channel.channel] = read;
			if (both || right) own.channels[channel.channel + 1] = read;
		}
		if (!known) throw JsonError("no part of the body is called \"" + name + "\"");
	}
	values.Apply(own);
	return values;
}

// Channels without a value get no key, so their curves run on past this time.
void BodyScore::AddKey(float at, const Values& values, KeyEase ease) {
	for (std::size_t i = 0; i < ChannelCount; ++i) {
		if (!values.channels[i]) continue;
		curves_[i].Add({at, *values.channels[i], ease});
		// A reach key sets the lead to 1 and an arm key sets it to 0, with the same ease, so that
		// between the two the arm goes over from one to the other.
		if (i >= Reach && i < Reach + 2) reaching_[i - Reach].Add({at, 1, ease});
		if (i >= Arm && i < Arm + 2) reaching_[i - Arm].Add({at, 0, ease});
	}
}

void BodyScore::AddMirroredHalf(float halfLength) {
	// Copies, because the loops add to the curves and must not meet their own new keys.
	const auto first = curves_;
	const auto firstReaching = reaching_;
	for (std::size_t i = 0; i < ChannelCount; ++i) {
		// Each channel repeats what its opposite did half a length earlier. With a half of 0.5, a
		// left foot key at 0.1 comes back on the right at 0.6. Channels without sides mirror
		// themselves.
		for (const auto& key : first[Opposite(i)].Keys()) {
			// A key at the half itself would land on the full length, so it is left out; the small
			// margin allows for rounding.
			if (key.at < halfLength - 1e-3f)
				curves_[i].Add({key.at + halfLength, MirroredValue(key.value, Describe(i).turns), key.ease});
		}
	}
	for (std::size_t side = 0; side < 2; ++side) {
		for (const auto& key : firstReaching[1 - side].Keys()) {
			// The lead changes sides but keeps its value, since it is a share and no place or
			// angle.
			if (key.at < halfLength - 1e-3f) reaching_[side].Add({key.at + halfLength, key.value, key.ease});
		}
	}
}

// Only which channels are set matters here, not their values. The curves are replaced by new ones,
// so a period has to be set afterwards.
void BodyScore::Forget(const Values& named) {
	for (std::size_t i = 0; i < ChannelCount; ++i) {
		if (!named.channels[i]) continue;
		curves_[i] = {};
		if (i >= Arm && i < Arm + 2) reaching_[i - Arm] = {};
		if (i >= Reach && i < Reach + 2) reaching_[i - Reach] = {};
	}
}

void BodyScore::SetPeriod(float seconds) {
	for (auto& curve : curves_) curve.SetPeriod(seconds);
	// The lead has to repeat together with the arms it belongs to.
	for (auto& curve : reaching_) curve.SetPeriod(seconds);
}

glm::vec3 BodyScore::Value(std::size_t channel, float time) const {
	if (!curves_[channel].IsEmpty()) return curves_[channel].At(time);
	// A channel without keys rests, which for the left side is the mirrored value.
	return RestOf(channel);
}

Pose BodyScore::At(float time) const {
	Pose pose;
	const glm::quat bodyTurn = FromEuler(Value(BodyTurn, time));
	const glm::vec3 body = Value(Body, time);
	// The body's turn carries the hips round with it, while the hips' own turn leaves their place
	// alone.
	const glm::vec3 hips = body + bodyTurn * (RestingBody[0].position + Value(Hips, time));
	// A pose holds the hips as an offset from their resting place.
	pose.hips = hips - RestingBody[0].position;
	pose[Bone::Hips] = bodyTurn * FromEuler(Value(HipsTurn, time));
	pose[Bone::Spine] = FromEuler(Value(Spine, time));
	// Read a little earlier in time, so that the head follows the body late.
	pose[Bone::Head] = FromEuler(Value(Head, time - lag_));

	// The place and the whole turn of the spine's joint, from which the arms hang. The limbs come
	// last because they need these and the hips.
	const glm::vec3 chest = hips + pose[Bone::Hips] * (engine::At(Bone::Spine) - engine::At(Bone::Hips));
	const glm::quat chestTurn = pose[Bone::Hips] * pose[Bone::Spine];
	for (const bool right : {false, true}) {
		SolveArm(pose, right, time, chest, chestTurn);
		SolveLeg(pose, right, time, body, bodyTurn);
	}
	return pose;
}

void BodyScore::SolveArm(Pose& pose, bool right, float time, const glm::vec3& chest, const glm::quat& chestTurn) const {
	const Bone upper = right ? Bone::RightUpperArm : Bone::LeftUpperArm;
	const Bone lower = right ? Bone::RightLowerArm : Bone::LeftLowerArm;
	const Bone hand = right ? Bone::RightHand : Bone::LeftHand;
	const std::size_t side = right ? 1 : 0;

	pose[upper] = FromEuler(Value(Arm + side, time));
	// The delay grows along the arm: with a lag of 0.05 the elbow shows what was due 0.05 ago and
	// the hand 0.1.
	pose[lower] = FromEuler(Value(Elbow + side, time - lag_));
	pose[hand] = FromEuler(Value(Hand + side, time - 2 * lag_));

	const float led = reaching_[side].At(time);
	// Led by turns alone, so the pose above stands.
	if (led <= 0) return;
	const auto place = [&](const glm::vec3& resting) {
		// Takes a place given for the resting body to where the chest has carried it. Reach
		// targets go through this too, so they move with the chest.
		return chest + chestTurn * (resting - engine::At(Bone::Spine));
	};
	// Heights are enough for the bone lengths because the arm hangs straight down at rest.
	const Limb limb =
		Bend(place(engine::At(upper)), place(Value(Reach + side, time)), engine::At(upper).y - engine::At(lower).y,
			 engine::At(lower).y - engine::At(hand).y, chestTurn * Value(Pole + side, time), false);
	// Brings the solved turns into the parent's space before blending: the upper arm against the
	// chest, the lower against the solved upper arm. The hand keeps its own turn on top of the
	// lower arm.
	pose[upper] = glm::slerp(pose[upper], glm::inverse(chestTurn) * limb.upper, led);
	pose[lower] = glm::slerp(pose[lower], glm::inverse(limb.upper) * limb.lower, led);
}

// Unlike an arm, a leg is solved from its target at any time. The foot is placed from the body and
// not from the hips, so the hips can sink or sway while the foot stays where it is and the knee
// makes up for it.
void BodyScore::SolveLeg(Pose& pose, bool right, float time, const glm::vec3& body, const glm::quat& bodyTurn) const {
	const Bone upper = right ? Bone::RightUpperLeg : Bone::LeftUpperLeg;
	const Bone lower = right ? Bone::RightLowerLeg : Bone::LeftLowerLeg;
	const Bone foot = right ? Bone::RightFoot : Bone::LeftFoot;
	const std::size_t side = right ? 1 : 0;

	const glm::quat& hipsTurn = pose[Bone::Hips];
	const glm::vec3 hips = RestingBody[0].position + pose.hips;
	const glm::vec3 root = hips + hipsTurn * (engine::At(upper) - engine::At(Bone::Hips));
	// Foot is an offset from the ankle's resting place, so zero leaves the foot standing there.
	const glm::vec3 ankle = body + bodyTurn * (engine::At(foot) + Value(Foot + side, time));
	const glm::vec3 footAngles = Value(FootTurn + side, time);
	// A knee points where the hips and the foot agree.
	const glm::vec3 knee = hipsTurn * FromEuler({0, footAngles.y * 0.7f, 0}) * glm::vec3(0, 0, 1) +
						   hipsTurn * glm::vec3(right ? 0.06f : -0.06f, 0, 0);
	const Limb limb = Bend(root, ankle, engine::At(upper).y - engine::At(lower).y,
						   engine::At(lower).y - engine::At(foot).y, knee, true);
	pose[upper] = glm::inverse(hipsTurn) * limb.upper;
	pose[lower] = glm::inverse(limb.upper) * limb.lower;
	// Takes the lower leg's turn out again, so the foot's angles count from the body however the
	// leg is bent.
	pose[foot] = glm::inverse(limb.lower) * bodyTurn * FromEuler(footAngles);
}

}  // namespace engine
