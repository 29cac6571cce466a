#pragma once

#include <boost/describe.hpp>

namespace game {

// What somebody in the street is busy with. Authored data stores the numbers.
enum class NpcAction {
	None,
	Drinking,
	Talking,
	TalkingOnPhone,
	Idle,
	Dancing,
	GroupSelfi,
	Emoting,
	Shouting,
	Fighting,
	Photograph,
	Workout,
	OutdoorSale,
	TiktokDance,
	Eating,
	UsingGrill,
	Clapping,
	LyingOnGround,
	LookAtWatch,
	TextingOnPhone,
	Cheering,
	Cry,
	BadSmell,
	Panic,
	Selfi,
	Wave
};
BOOST_DESCRIBE_ENUM(NpcAction, None, Drinking, Talking, TalkingOnPhone, Idle, Dancing, GroupSelfi, Emoting, Shouting,
					Fighting, Photograph, Workout, OutdoorSale, TiktokDance, Eating, UsingGrill, Clapping,
					LyingOnGround, LookAtWatch, TextingOnPhone, Cheering, Cry, BadSmell, Panic, Selfi, Wave)

}  // namespace game
