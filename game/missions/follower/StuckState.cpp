/*
 * Brings a distant follower back by leaps of 3 metres, each hiding it for 0.3 seconds, and does
 * nothing while it rides.
 */
#include "game/missions/follower/StuckState.h"

#include "game/missions/follower/NpcFollower.h"
#include "game/player/PlayerControllor.h"

namespace game {

void StuckState::OnEnter() {
	if (fan_.InCar) return;
	fan_.SetAgentOn(false);
	UnStuck();
}

void StuckState::OnUpdate() {
	constexpr float abyss = -10;  // metres; it has fallen through the world
	if (fan_.InCar) return;
	fan_.MeasureDistance();
	if (fan_.Owner().Position().y < abyss)
		fan_.Owner().SetPosition(fan_.Player->Owner().Position() + glm::vec3(0, 0, -10));
	if (fan_.IsFarBehind()) UnStuck();
}

void StuckState::OnExit() {
	fan_.isInHouse = false;
}

// Turns first, because the leap goes along Forward. Later switches the object on again; without it
// the follower would stay hidden.
void StuckState::UnStuck() {
	constexpr float leap = 3;  // metres
	engine::Object& object = fan_.Owner();
	object.LookAt(fan_.Player->Owner().Position());
	object.SetActive(false);
	object.SetPosition(object.Position() + object.Forward() * leap);
	fan_.Later(0.3, &NpcFollower::Activate);
}

}  // namespace game
