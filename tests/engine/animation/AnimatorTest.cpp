/*
 * Tests the animator with small clips and a controller of two layers that are put into Content, by
 * stepping a world and looking at states, bone matrices and calls. The clips that turn the head
 * each have an angle of their own, so the angle read back tells which one plays and how far a
 * blend has come. Calls from clips and states are appended to one shared string, which also shows
 * their order. The AnimationClips tests read the clips and controllers of the game itself instead.
 */
#include "engine/animation/Animator.h"

#include <gtest/gtest.h>

#include "engine/animation/BoneSocket.h"
#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"

namespace {

using namespace engine;

std::string told;

// Has the methods that the events of the test clips name. The value of an event arrives as the
// argument, so the end of Punch writes "emotion3 ".
class Boxer : public Component {
public:
	void ActivateHitBox() { told += "on "; }
	void DeactivateHitBox() { told += "off "; }
	void ShowEmotion(int emotion) { told += fmt::format("emotion{} ", emotion); }
	void Vanish() { Owner().Destroy(); }

	BOOST_DESCRIBE_CLASS(Boxer, (Component), (ActivateHitBox, DeactivateHitBox, ShowEmotion, Vanish), (), ())
};
REGISTER_COMPONENT(Boxer);

// Writes down when a state is entered and left. The tone comes from the controller's text, so one
// class can tell Idle from Move.
class Bell : public StateBehaviour {
public:
	void Entered(Animator&) const override { told += "in" + tone + " "; }
	void Left(Animator&) const override { told += "out" + tone + " "; }
	std::string tone;
	BOOST_DESCRIBE_CLASS(Bell, (), (tone), (), ())
};
REGISTER_STATE_BEHAVIOUR(Bell);

// A clip of one second in which the head is turned by so many degrees.
Json HeadAt(float degrees, bool loops = true) {
	// A single key at the start makes the head hold its angle through the whole clip.
	return {{"length", 1}, {"loops", loops}, {"keys", {{{"at", 0}, {"Head", {0, degrees, 0}}}}}};
}

class AnimatorTest : public testing::Test {
protected:
	AnimatorTest() {
		told.clear();
		Clock::Reset();
		Content::Put("clip", "Stand", HeadAt(0));
		Content::Put("clip", "Walk", HeadAt(10));
		Content::Put("clip", "Run", HeadAt(30));
		Content::Put("clip", "Dance", HeadAt(80));
		Content::Put("clip", "Punch",
					 ParseJsonText(R"({"length": 1, "keys": [{"at": 0, "Head": [0, 50, 0]}], "events": [
			{"at": 0.3, "call": "ActivateHitBox"}, {"at": 0.6, "call": "DeactivateHitBox"},
			{"at": 1, "call": "ShowEmotion", "value": 3}]})"));
		// Both events fall on the same moment, and the first destroys the object that the second
		// would call.
		Content::Put("clip", "Vanishing", ParseJsonText(R"({"length": 1, "events": [
			{"at": 0.5, "call": "Vanish"}, {"at": 0.5, "call": "ActivateHitBox"}]})"));
		Content::Put("clip", "Wave", ParseJsonText(R"({"length": 1, "loops": true,
			"keys": [{"at": 0, "Head": [0, 77, 0], "RightArm": [0, 0, 90]}]})"));
		// Mood has no clip and only passes on: to Glad if mood is 2, otherwise to Idle. The Arms
		// layer begins with weight 0 in a state without a clip, so it leaves the pose alone until
		// a test wants it.
		Content::Put("animator", "Test", ParseJsonText(R"({
			"parameters": {"isWalking": false, "Speed": 0.0, "mood": 1, "Attack": "trigger"},
			"layers": [
				{"name": "Body", "start": "Idle",
				 "states": {
					"Idle": {"clip": "Stand", "behaviours": {"Bell": {"tone": "Idle"}},
						"next": [{"to": "Move", "when": "isWalking", "over": 0}]},
					"Move": {"blend": "Speed", "clips": {"0": "Walk", "1": "Run"}, "behaviours": {"Bell": {"tone": "Move"}},
						"next": [{"to": "Idle", "when": "not isWalking", "over": 0.2}]},
					"Punch": {"clip": "Punch", "next": [{"to": "Mood", "after": 0.9, "over": 0.2}]},
					"Mood": {"choose": [{"to": "Glad", "when": "mood == 2"}, {"to": "Idle"}]},
					"Glad": {"clip": "Dance"},
					"Vanishing": {"clip": "Vanishing"}},
				 "always": [{"to": "Punch", "when": "Attack and Speed < 0.5", "over": 0}]},
				{"name": "Arms", "bones": ["RightUpperArm"], "weight": 0, "start": "Nothing",
				 "states": {"Nothing": {}, "Wave": {"clip": "Wave"}}}]})"));
		animator.SetController(Asset<AnimatorController>("Test"));
		body.Add<Boxer>();
		// The first step enters Idle, which rings its bell. That is wiped so that each test begins
		// with an empty string.
		Run(0);
		told.clear();
	}

	// Steps by 0.05 s and ends with a step of no time, so Run(0) only lets changed parameters take
	// effect. The small tolerance keeps a rest from rounding from adding a whole step: 0.1 gives
	// two steps, not three.
	void Run(float seconds) {
		for (; seconds > 0.0001f; seconds -= 0.05f) world.Step(0.05);
		world.Step(0);
	}
	// The third column is where the head's forward axis points, for a turn by a about the upright
	// axis (sin a, 0, cos a). At 10 degrees atan2(0.174, 0.985) gives the 10 back.
	float HeadTurn() const {
		const glm::mat4& m = animator.BoneMatrices()[static_cast<std::size_t>(Bone::Head)];
		return glm::degrees(std::atan2(m[2][0], m[2][2]));
	}

	// Declared before the world and so destroyed after it: Content closes only when the animator
	// that uses its clips is gone.
	struct Files {
		~Files() { Content::Close(); }
	} files;
	World world;
	Object& body = world.Create("Body");
	Animator& animator = body.Add<Animator>();
};

}  // namespace

TEST_F(AnimatorTest, FollowsItsParametersThroughTheStates) {
	animator.SetBool("isWalking", true);
	Run(0);
	EXPECT_TRUE(animator.IsIn("Move"));
	EXPECT_EQ(told, "outIdle inMove ");
	EXPECT_NEAR(HeadTurn(), 10, 0.1);
	animator.SetFloat("Speed", 0.5f);
	Run(0);
	// Walk stands at 0 and Run at 1, so a speed of 0.5 gives 10 + 0.5 * (30 - 10) = 20.
	EXPECT_NEAR(HeadTurn(), 20, 0.3) << "half way between walking and running";

	animator.SetBool("isWalking", false);
	Run(0);
	// The new state counts as the current one from the start of the blend, not from its end.
	EXPECT_TRUE(animator.IsIn("Idle"));
	EXPECT_TRUE(animator.IsInTransition());
	// Half of the 0.2 s blend has passed, so the head is on its way from 20 to 0. The next 0.15 s
	// go beyond its end.
	Run(0.1f);
	EXPECT_GT(HeadTurn(), 5);
	Run(0.15f);
	EXPECT_NEAR(HeadTurn(), 0, 0.1);
}

TEST_F(AnimatorTest, ATriggerWaitsForTheTransitionThatUsesItAndIsGoneThen) {
	// At this speed the condition "Attack and Speed < 0.5" fails, so the trigger has to stay set
	// over the steps that follow.
	animator.SetFloat("Speed", 1);
	animator.SetTrigger("Attack");
	Run(0.1f);
	EXPECT_TRUE(animator.IsIn("Idle"));
	animator.SetFloat("Speed", 0);
	Run(0);
	EXPECT_TRUE(animator.IsIn("Punch"));
	EXPECT_FALSE(animator.GetBool("Attack"));

	Run(0.5f);
	animator.SetTrigger("Attack");
	// Without the reset the transition under "always" could start Punch again, as the speed is 0.
	animator.ResetTrigger("Attack");
	animator.SetInteger("mood", 2);
	// Punch has now run 0.8 s and may leave only after 0.9. The next 0.2 s pass that mark, and
	// Mood leads on to Glad without a stay.
	Run(0.3f);
	EXPECT_TRUE(animator.IsIn("Punch")) << "left before its time";
	Run(0.2f);
	EXPECT_TRUE(animator.IsIn("Glad")) << "a choice passes on at once";
}

TEST_F(AnimatorTest, KeyFramesCallEachOperationOnceHoweverLongAFrameIs) {
	animator.Play("Punch");
	Run(1.2f);  // the end of the clip is reached while the next state already blends in
	// Punch leaves at 0.9 through Mood into Idle, and the blend lasts until 1.1. Its event at 1
	// therefore comes after "inIdle ". Mood has no bell and writes nothing.
	EXPECT_EQ(told, "outIdle on off inIdle emotion3 ");
	told.clear();
	animator.Play("Punch");
	// One step passes the events at 0.3 and 0.6 together, and both must be called, in order. The
	// one at 1 isn't reached.
	world.Step(0.8);
	EXPECT_EQ(told, "outIdle on off ");
}

TEST_F(AnimatorTest, ACallMayDestroyItsOwnObject) {
	// The animator goes with the body, so afterwards only this reference and the string may be
	// looked at.
	const Ref<Object> ref = &body;
	animator.Play("Vanishing");
	Run(1);
	EXPECT_FALSE(ref);
	EXPECT_EQ(told, "outIdle ");
}

TEST_F(AnimatorTest, PlaysAStateAtOnceWhenUpdatedByNothing) {
	animator.Play("Glad", 0, 0);
	// Makes the pose at once, without a step of the world, before the animator is switched off.
	animator.Update(0);
	animator.SetEnabled(false);
	Run(0.3f);
	EXPECT_NEAR(HeadTurn(), 80, 0.1) << "switched off it holds its pose";
	EXPECT_TRUE(animator.IsIn("Glad"));
}

TEST_F(AnimatorTest, BeginsAnewAfterItsObjectWasInactiveUnlessToldToKeepItsState) {
	// The round that forgets comes first and ends in Idle again, so the second begins as the first
	// did.
	for (const bool keeps : {false, true}) {
		animator.SetKeepsState(keeps);
		animator.SetBool("isWalking", true);
		Run(0);
		body.SetActive(false);
		body.SetActive(true);
		EXPECT_EQ(animator.GetBool("isWalking"), keeps);
		EXPECT_EQ(animator.IsIn("Move"), keeps);
	}
}

TEST_F(AnimatorTest, PutsOtherClipsInThePlaceOfThoseItNames) {
	const AnimationClip& dance = Content::Load<AnimationClip>("Dance");
	AnimationClipOverrides overrides = animator.Overrides();
	ASSERT_EQ(overrides.front().first, "Stand");
	overrides.front().second = &dance;
	// A name that the controller doesn't use must do no harm to the other overrides.
	overrides.emplace_back("NoSuchClip", &dance);
	animator.SetOverrides(overrides);
	EXPECT_NEAR(HeadTurn(), 80, 0.1);
	EXPECT_TRUE(animator.IsIn("Idle"));
	// No clip means that the controller's own one comes back.
	animator.SetClip("Stand", nullptr);
	EXPECT_NEAR(HeadTurn(), 0, 0.1);
}

TEST_F(AnimatorTest, ALayerMovesOnlyItsBonesAndOnlyByItsWeight) {
	// Returns a copy of the matrix, so that the hanging arm can still be compared after the pose
	// has changed.
	const auto arm = [&] { return animator.BoneMatrices()[static_cast<std::size_t>(Bone::RightUpperArm)]; };
	const glm::mat4 hanging = arm();
	animator.Play("Wave", 1);
	EXPECT_EQ(arm(), hanging);
	animator.SetLayerWeight(1, 1);
	EXPECT_NEAR(arm()[1][1], 0, 0.01) << "the arm is stretched out to the side";
	// Wave turns the head by 77 degrees too, but the head isn't among the bones of this layer.
	EXPECT_NEAR(HeadTurn(), 0, 0.1);
	animator.Play("Nothing", 1);
	EXPECT_EQ(arm(), hanging);
}

// While a foot is on the ground it must move back under the body as fast as the body goes forward.
// At a stride of 1.5 m/s and steps of 1/60 s that is 0.025 m a step, and what differs from it is
// summed up as sliding. Divided by the time on the ground this gives a mean speed, which must stay
// below a fifth of the stride.
TEST(AnimationClips, FeetStayWhereTheyAreSetDown) {
	Content::Open("content");
	int paces = 0;
	for (const std::string& address : Content::Addresses<AnimationClip>()) {
		const AnimationClip& clip = Content::Load<AnimationClip>(address);
		if (clip.stride <= 0) continue;
		++paces;
		const float step = clip.length / 60;
		float carried = 0;  // time in which a foot carries the body
		float slid = 0;
		for (int i = 0; i < 60; ++i) {
			Pose pose, next;
			clip.Sample(static_cast<float>(i) / 60, pose);
			clip.Sample(static_cast<float>(i + 1) / 60, next);
			for (const Bone foot : {Bone::LeftFoot, Bone::RightFoot}) {
				// The ball of the foot, which is the last to leave the ground.
				const glm::vec3 ball(0, -0.08f, 0.11f);
				const auto place = [&](const Pose& at) {
					const StandingBones bones = Stand(at);
					return bones.positions[static_cast<std::size_t>(foot)] +
						   bones.rotations[static_cast<std::size_t>(foot)] * ball;
				};
				const glm::vec3 here = place(pose);
				if (here.y > 0.022f) continue;
				carried += step;
				slid += std::abs(place(next).z - here.z + clip.stride * step);
			}
		}
		EXPECT_GT(carried, clip.length * 0.2f) << address << " hovers";
		EXPECT_LT(slid / carried, clip.stride * 0.2f) << address << " slides";
	}
	// Guards against passing because no clip with a stride was found.
	EXPECT_GE(paces, 3);
	Content::Close();
}

// Every movement and every controller of the game reads without a fault.
TEST(AnimationClips, AreAllWrittenWell) {
	Content::Open("content");
	for (const std::string& address : Content::Addresses<AnimationClip>()) {
		const AnimationClip& clip = Content::Load<AnimationClip>(address);
		float lowest = 0;
		for (const Pose& pose : clip.frames) {
			for (const glm::vec3& place : Stand(pose).positions) lowest = std::min(lowest, place.y);
		}
		EXPECT_GT(lowest, -0.03f) << address << " sinks into the ground";
	}
	for (const std::string& address : Content::Addresses<AnimatorController>())
		Content::Load<AnimatorController>(address);
	Content::Close();
}

TEST_F(AnimatorTest, WhatAHandHoldsGoesAlongWithIt) {
	Object& ball = world.Create("Ball", &body);
	ball.Add<BoneSocket>();
	body.SetPosition({5, 0, 0});
	Run(0);
	// The hanging hand is at (0.2, 0.9) from the body. Stretched out, the arm of 0.5 m brings it
	// 0.5 further out and 0.5 higher.
	EXPECT_NEAR(glm::distance(ball.Position(), {5.2f, 0.9f, 0}), 0, 0.01);
	animator.SetLayerWeight(1, 1);
	animator.Play("Wave", 1);
	Run(0);
	EXPECT_NEAR(glm::distance(ball.Position(), {5.7f, 1.4f, 0}), 0, 0.02) << "the arm is stretched out";
}
