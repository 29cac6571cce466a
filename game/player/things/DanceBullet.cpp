/*
 * Flies along its own forward direction and adds to a stat of whatever it meets that has Stats,
 * without stopping there.
 */
#include "game/player/things/DanceBullet.h"

#include "engine/base/Clock.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/mood/Stats.h"

namespace game {

REGISTER_COMPONENT(DanceBullet);

void DanceBullet::Frame() {
	// At speed 5 a frame of 0.02 s moves it 0.1 m.
	Owner().SetPosition(Owner().Position() + Owner().Forward() * speed * engine::Clock::Delta());
}

void DanceBullet::TriggerEntered(engine::Collider& other) {
	if (auto* mood = other.Owner().Get<Stats>()) mood->AddStatValue(targetStat, effectPower, effectDuration);
}

}  // namespace game
