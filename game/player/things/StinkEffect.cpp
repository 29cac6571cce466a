/*
 * Catches NPCs in its trigger, sends them running from the smell and lets them go again.
 * npcsEffected is both the list of those held and the guard against catching one twice: an NPC
 * stays in it through the wait in LetGo, and Forget then takes it out.
 */
#include "game/player/things/StinkEffect.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcScares.h"

namespace game {

REGISTER_COMPONENT(StinkEffect);

bool StinkEffect::Holds(const NpcController* npc) const {
	return std::find(npcsEffected.begin(), npcsEffected.end(), npc) != npcsEffected.end();
}

void StinkEffect::Forget(const NpcController* npc) {
	std::erase_if(npcsEffected, [npc](const auto& held) { return !held || held == npc; });
}

void StinkEffect::Catch(engine::Collider& other) {
	if (auto* npc = other.Owner().Get<NpcController>()) Startffect(npc);
}

void StinkEffect::Startffect(NpcController* npc) {
	// TriggerStayed comes here too, so without this check an NPC standing in the smell would be
	// started again and again.
	if (Holds(npc)) return;
	npcsEffected.emplace_back(npc);
	OnEnterEffect(npc);
	npc->Scares->RunFromEffect(this, NpcAction::BadSmell, npcWaitTime, onFootVFX.Get());
}

void StinkEffect::EndEffect(NpcController* npc) {
	LetGo(npc);
}

engine::Task<> StinkEffect::LetGo(engine::Ref<NpcController> npc) {
	if (npc) npc->Scares->EndEffect();
	co_await engine::Milliseconds(npcWaitAfter * 1000);
	// The NPC may be gone after the wait, hence the second test. Forget runs even then, since it
	// also clears out empty entries.
	if (npc) OnExitEffect(npc);
	Forget(npc);
}

void StinkEffect::EndAllEffect() {
	isActive = false;
	// A copy, so that Forget can shorten npcsEffected without upsetting this walk.
	const auto held = npcsEffected;
	for (auto npc = held.rbegin(); npc != held.rend(); ++npc) {
		if (*npc) EndEffect(*npc);
	}
}

}  // namespace game
