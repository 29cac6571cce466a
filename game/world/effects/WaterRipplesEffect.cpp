/*
 * Counts the player's colliders within the trigger and switches the particle effect on the
 * player's "Ripples" object: on with the first that enters, off with the last that leaves.
 */
#include "game/world/effects/WaterRipplesEffect.h"

#include "engine/physics/Collider.h"
#include "engine/render/ParticleEffect.h"
#include "engine/scene/ClassInfo.h"
#include "game/player/PlayerControllor.h"

namespace game {

REGISTER_COMPONENT(WaterRipplesEffect);

void WaterRipplesEffect::TriggerEntered(engine::Collider& other) {
	auto* player = other.Owner().GetInParents<PlayerControllor>();
	if (!player) return;
	playerController = player;
	if (++overlapCount == 1) Ripple(true);
}

void WaterRipplesEffect::TriggerLeft(engine::Collider& other) {
	if (!other.Owner().GetInParents<PlayerControllor>()) return;
	// Below 0, the next entry would only bring the count back to 0 and start no ripples.
	overlapCount = std::max(overlapCount - 1, 0);
	if (overlapCount == 0) Ripple(false);
}

void WaterRipplesEffect::Destroyed() {
	// The effect hangs on the player, not on the water, and could play on without it.
	Ripple(false);
}

void WaterRipplesEffect::Ripple(bool on) const {
	engine::Object* feet = playerController ? playerController->Owner().Find("Ripples") : nullptr;
	if (auto* ripples = feet ? feet->Get<engine::ParticleEffect>() : nullptr) on ? ripples->Play() : ripples->Stop();
}

}  // namespace game
