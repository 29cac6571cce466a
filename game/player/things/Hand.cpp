/*
 * Passes what the fist meets to the Player_Hit above it, and spawns a short-lived zone if Strike
 * accepts the blow.
 */
#include "game/player/things/Hand.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/player/Player_Hit.h"

namespace game {

REGISTER_COMPONENT(Hand);

void Hand::TriggerEntered(engine::Collider& other) {
	auto* player = Owner().GetInParents<Player_Hit>();
	if (!player || !player->Strike(other, Owner().Position()) || !_angerZone) return;
	constexpr float lasts = 0.1f;  // seconds
	const engine::Ref<engine::Object> zone = &_angerZone->Spawn(Owner().Position(), {1, 0, 0, 0});
	// The timer is the player's, since the fist's own object gets switched off.
	player->Later(lasts, [zone] {
		if (zone) zone->Destroy();
	});
}

}  // namespace game
