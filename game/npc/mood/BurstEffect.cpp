/*
 * Adds a random amount to one stat of whoever enters, if they have it. With the default 0.5 to 1,
 * a stat already at 0.5 fills whatever is drawn.
 */
#include "game/npc/mood/BurstEffect.h"

#include "engine/base/Random.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/mood/Stats.h"

namespace game {

REGISTER_COMPONENT(BurstEffect);

void BurstEffect::TriggerEntered(engine::Collider& other) {
	auto* stats = other.Owner().Get<Stats>();
	if (stats && stats->HasStat(statToEffect))
		stats->AddStatValue(statToEffect, engine::Random::Range(minEffect, maxEffect), Duration);
}

}  // namespace game
