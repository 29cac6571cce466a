/*
 * Finds the player and hands them to the fan before it calls Initialize, which already needs
 * Player to add its listeners.
 */
#include "game/missions/follower/FollowerTest.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/missions/follower/NpcFollower.h"
#include "game/player/PlayerControllor.h"

namespace game {

REGISTER_COMPONENT(FollowerTest);

void FollowerTest::Enabled() {
	auto* fan = Get<NpcFollower>();
	fan->Player = engine::World::Current().Find<PlayerControllor>();
	fan->Initialize();
}

}  // namespace game
