/*
 * Sets a bouncer on whoever harms the people in its list, by tying their OnDamaged to his
 * AttackPlayer. The list starts with the authored people and grows as others with a specific role
 * enter the trigger. Entering with something in hand can also bring on an attack.
 */
#include "game/npc/mood/NPC_Bodyguard.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/BouncerController.h"
#include "game/player/Player_Pick.h"
#include "game/player/things/ThrowableStink.h"

namespace game {

REGISTER_COMPONENT(NPC_Bodyguard);

void NPC_Bodyguard::Enabled() {
	if (!bouncerController) bouncerController = Owner().GetInParents<BouncerController>();
	for (const auto& npc : npcs) {
		if (npc) Protect(*npc);
	}
}

void NPC_Bodyguard::Disabled() {
	// Only the ties are cut. The list stays, so Enabled can protect the same people again, those
	// met on the way included.
	for (const auto& npc : npcs) {
		if (npc && bouncerController) npc->OnDamaged.Remove(bouncerController.Get(), &BouncerController::AttackPlayer);
	}
}

void NPC_Bodyguard::Protect(NpcController& npc) {
	if (bouncerController) npc.OnDamaged.Add(bouncerController.Get(), &BouncerController::AttackPlayer);
}

void NPC_Bodyguard::TriggerEntered(engine::Collider& other) {
	// A bouncer who already has a goal neither takes on new people nor minds what is carried in.
	if (!IsEnabled() || !bouncerController || bouncerController->Life().CurrentGoal != NPCGoal::None) return;
	auto* npc = other.Owner().Get<NpcController>();
	const bool isKnown = std::find(npcs.begin(), npcs.end(), npc) != npcs.end();
	// Being listed twice would tie the same handler twice.
	if (npc && npc != bouncerController.Get() && !isKnown && npc->roleSpecific != RoleSpecificNpc::None) {
		Protect(*npc);
		npcs.emplace_back(npc);
	}
	auto* hands = other.Owner().GetInParents<Player_Pick>();
	if (!hands || !hands->_isHolding) return;
	const Throwable* held = hands->GetCurrentThrowable();
	if (!dynamic_cast<const ThrowableStink*>(held)) bouncerController->AttackPlayer(&other.Owner());
}

}  // namespace game
