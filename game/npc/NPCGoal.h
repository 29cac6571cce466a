#pragma once

#include <boost/describe.hpp>

namespace game {

// What drives somebody in the street away from what they are busy with.
enum class NPCGoal { None, Attack, RunAway, ReturnHome, Emote };
BOOST_DESCRIBE_ENUM(NPCGoal, None, Attack, RunAway, ReturnHome, Emote)

}  // namespace game
