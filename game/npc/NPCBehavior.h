#pragma once

#include <boost/describe.hpp>

namespace game {

// How somebody in the street spends their time, whatever they are busy with. Authored data stores the numbers.
enum class NPCBehavior {
	None = 0,
	Idle = 1,
	Patrolling = 2,
	FollowPath = 4,
	FollowPlayer = 5,
	Sitting = 6,
	OnGround = 7
};
BOOST_DESCRIBE_ENUM(NPCBehavior, None, Idle, Patrolling, FollowPath, FollowPlayer, Sitting, OnGround)

}  // namespace game
