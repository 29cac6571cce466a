/*
 * Variants of the general group spawn that add one detail each: a random queue action, fighting,
 * an object that comes and goes with the group, or a hint that goes with it. Each calls the
 * general method first and then adds its own part. Those that wait for a spawn remember its number
 * beforehand and compare it afterwards, so that an outdated spawn changes nothing.
 */
#include "game/npc/events/GeneralKinds.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/crowd/SwapRole.h"

namespace game {

REGISTER_COMPONENT(SpawnFightingNPCEvent);
REGISTER_COMPONENT(SpawnGeneralNPCEventWithObject);
REGISTER_COMPONENT(SpawnQueueNPCEvent);
REGISTER_COMPONENT(SpawnSelfiNPCEvent);

// --- a queue

NpcController& SpawnQueueNPCEvent::SpawnNPC(Area area, int index, const DummyNpcCustomization* look) {
	NpcController& npc = GeneralNPCEventSpawn::SpawnNPC(area, index, look);
	// Replaces the action that the base took from the place's data, so it has to come after the
	// base call.
	npc.Activity->SetAction(queueActions->GetRandomAction());
	npc.Activity->EvaluateAnim();
	return npc;
}

void SpawnQueueNPCEvent::OverrideEventNpc(NpcController& npc, int slotIndex) {
	GeneralNPCEventSpawn::OverrideEventNpc(npc, slotIndex);
	// The base returns without seating the newcomer when the slot is beyond the group or empty, so
	// only somebody who belongs to this event gets an action.
	if (npc.Company->NpcEvent() == this) npc.Activity->SetAction(queueActions->GetRandomAction());
}

// --- a fight

engine::Task<> SpawnFightingNPCEvent::SpawnNPCGroup(Area area, const DummyNpcCustomization*) {
	const int spawn = CurrentSpawn();
	co_await GeneralNPCEventSpawn::SpawnNPCGroup(area, nullptr);
	if (!IsSpawning(spawn)) co_return;
	// Runs once the whole group stands. The index is the slot, so a replacement in
	// OverrideEventNpc gets the same fighting animation number as the one before.
	for (std::size_t i = 0; i < npcs.size(); ++i) {
		if (npcs[i]) MakeFighter(*npcs[i], static_cast<int>(i));
	}
}

void SpawnFightingNPCEvent::OverrideEventNpc(NpcController& npc, int slotIndex) {
	GeneralNPCEventSpawn::OverrideEventNpc(npc, slotIndex);
	if (npc.Company->NpcEvent() == this) MakeFighter(npc, slotIndex);
}

void SpawnFightingNPCEvent::MakeFighter(NpcController& npc, int index) {
	npc.Aggressiveness = 10;
	npc.DeactivateHitBox();
	npc.Get<SwapRole>()->SetFightingAnim(index);
	npc.animator->SetBool(ConstStrings::AnimatorStrings::Fight, true);
}

// --- around something

engine::Task<> SpawnGeneralNPCEventWithObject::SpawnEvent(Area area) {
	// The argument is evaluated first and calls BeginSpawn at once, so CurrentSpawn() in
	// ShowObject already gives the number of this spawn.
	return ShowObject(GeneralNPCEventSpawn::SpawnEvent(area));
}

engine::Task<> SpawnGeneralNPCEventWithObject::SpawnEvent(Area area, CustomNpcEventData customNpcEventData) {
	return ShowObject(GeneralNPCEventSpawn::SpawnEvent(area, customNpcEventData));
}

engine::Task<> SpawnGeneralNPCEventWithObject::ShowObject(engine::Task<> spawned) {
	const int spawn = CurrentSpawn();
	co_await spawned;
	if (IsSpawning(spawn) && obj) obj->SetActive(true);
}

void SpawnGeneralNPCEventWithObject::ClearEvent(bool forceRelease) {
	GeneralNPCEventSpawn::ClearEvent(forceRelease);
	if (obj) obj->SetActive(false);
}

// --- a picture to be spoilt

void SpawnSelfiNPCEvent::ClearEvent(bool forceRelease) {
	GeneralNPCEventSpawn::ClearEvent(forceRelease);
	if (ux) ux->SetActive(false);
}

}  // namespace game
