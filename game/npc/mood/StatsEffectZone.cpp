/*
 * Keeps a list of the Stats within its trigger that have the stat in question, each of them once,
 * however often it enters.
 */
#include "game/npc/mood/StatsEffectZone.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/mood/Stats.h"

namespace game {

REGISTER_COMPONENT(StatsEffectZone);

void StatsEffectZone::TriggerEntered(engine::Collider& other) {
	auto* stats = other.Owner().Get<Stats>();
	const bool isListed = std::find(_affected.begin(), _affected.end(), stats) != _affected.end();
	if (stats && stats->HasStat(statToEffect) && !isListed) _affected.emplace_back(stats);
}

void StatsEffectZone::TriggerLeft(engine::Collider& other) {
	auto* stats = other.Owner().Get<Stats>();
	// Entries whose Stats no longer exists go as well, whoever it is that leaves.
	std::erase_if(_affected, [stats](const auto& listed) { return !listed || listed.Get() == stats; });
}

}  // namespace game
