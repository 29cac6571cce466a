/*
 * Each frame, moves its object to the target's position plus the offset.
 */
#include "game/core/FollowLocation.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(FollowLocation);

void FollowLocation::Frame() {
	// Without a target the object stays where it is.
	if (Target) Owner().SetPosition(Target->Position() + Offset);
}

}  // namespace game
