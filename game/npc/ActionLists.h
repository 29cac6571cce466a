/*
 * Holds the actions to choose from for each posture, fixed at compile time. The arrays take their
 * sizes from their entries, so code that picks by index should go by size().
 */
#pragma once

#include <array>

#include "game/core/kinds/NpcAction.h"

namespace game {

// What may be chosen for people who stand, sit or walk.
struct ActionLists {
	// Talking is missing here and stands only in the sitting list.
	static constexpr std::array NpcStandingActions{
		NpcAction::None,           NpcAction::Idle,        NpcAction::Dancing,  NpcAction::TalkingOnPhone,
		NpcAction::TextingOnPhone, NpcAction::Drinking,    NpcAction::Shouting, NpcAction::Photograph,
		NpcAction::Eating,         NpcAction::LookAtWatch, NpcAction::Cry,      NpcAction::GroupSelfi,
		NpcAction::Cheering,       NpcAction::Clapping};
	static constexpr std::array NpcSittingActions{
		NpcAction::None,           NpcAction::Idle,           NpcAction::Talking,
		NpcAction::TalkingOnPhone, NpcAction::TextingOnPhone, NpcAction::Drinking,
		NpcAction::Photograph,     NpcAction::Eating,         NpcAction::Cry};
	// Unlike the other two, this has no None, so a choice from it always names an action.
	static constexpr std::array NpcPatrollingAction{NpcAction::Idle, NpcAction::Drinking, NpcAction::TalkingOnPhone,
													NpcAction::Photograph};
};

}  // namespace game
