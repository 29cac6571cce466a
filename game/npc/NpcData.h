#pragma once

#include "engine/animation/AnimationClip.h"
#include "engine/content/Content.h"

namespace game {

using ClipAsset = engine::Asset<engine::AnimationClip>;
using Clips = std::vector<ClipAsset>;
// Addresses of clips that are loaded only when somebody needs them.
using ClipKeys = std::vector<std::string>;

// A style of walking or running.
struct MovementData {
	ClipAsset animationClip;
	float speed = 1.4f;    // m/s
	float rotSpeed = 200;  // degrees a second
};
BOOST_DESCRIBE_STRUCT(MovementData, (), (animationClip, speed, rotSpeed))

// What one can do while standing, sitting or lying.
struct MainAnimationClips {
	Clips Idle, Drink, Talk, TalkingOnPhone, TextingOnPhone, Photograph;
	std::string Eat, Cry;
	Clips Stand, Fall;  // the first gets up after the first fall, and so on
	ClipAsset Sit;
};
BOOST_DESCRIBE_STRUCT(MainAnimationClips, (),
					  (Idle, Drink, Talk, TalkingOnPhone, TextingOnPhone, Photograph, Eat, Cry, Stand, Fall, Sit))

struct AnimationClips {
	MainAnimationClips StandingClips, SittingClips, OnGroundClips;
	Clips Idle;  // the first when calm, the last when angry
	ClipAsset StandLying, FallLying;
	Clips Angry;
	ClipKeys Dance;
	std::string LookAtWatch, LyingOnGround;
	ClipKeys Shocked, Clapping, Shouting;
	std::string OutdoorSale, UsingGrill, BadSmell, Panic;
	ClipKeys Fighting, FightingIdle, Workout, tiktokDance, Cheering, Wave, GroupSelfi;
	ClipAsset selfi;
	Clips EnterEmote, Emoting;           // the first entry leads to the first pose, and so on
	std::vector<MovementData> walkData;  // the last only for those with something to do on their way
	std::vector<MovementData> sprintData, TalkingOnPhoneData, TextingOnPhoneData;
	MovementData DrinkData, PhotographData, sadWalk, happyWalk;
};
BOOST_DESCRIBE_STRUCT(AnimationClips, (),
					  (StandingClips, SittingClips, OnGroundClips, Idle, StandLying, FallLying, Angry, Dance,
					   LookAtWatch, LyingOnGround, Shocked, Clapping, Shouting, OutdoorSale, UsingGrill, BadSmell,
					   Panic, Fighting, FightingIdle, Workout, tiktokDance, Cheering, Wave, GroupSelfi, selfi,
					   EnterEmote, Emoting, walkData, sprintData, TalkingOnPhoneData, TextingOnPhoneData, DrinkData,
					   PhotographData, sadWalk, happyWalk))

// How one kind of people moves.
struct NpcData {
	game::AnimationClips AnimationClips;
};
BOOST_DESCRIBE_STRUCT(NpcData, (), (AnimationClips))

}  // namespace game

template <>
struct engine::AssetKind<game::NpcData> : engine::RecordAsset<game::NpcData> {
	static constexpr auto Name = "npc-data";
};
