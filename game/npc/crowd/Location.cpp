/*
 * Keeps the book of which slot is free and who or what stands in a used one. A slot is first
 * claimed, by GetRandomSlot or GetSpecificSlot, and then filled with Seat or Put. Host ties a
 * person to the location and listens for their release, upon which Unseat gives the slot back.
 * Slots whose occupant has vanished are recovered when a random slot is asked for or somebody has
 * to be moved.
 */
#include "game/npc/crowd/Location.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/npc/NPCAvailableActions.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/crowd/NPCEventSpawn.h"

namespace game {

REGISTER_COMPONENT(Location);

void Location::Created() {
	FillAllPaths();
	FillAllSlots();
	FillAllEventSlots();
	for (NPCEventSpawn* event : Owner().GetAllInChildren<NPCEventSpawn>(true)) npcEvents.emplace_back(event);
	// Ids must equal the index in Slots, since the free and used lists hold ids that are used
	// directly as indexes.
	for (std::size_t i = 0; i < Slots.size(); ++i) {
		Slots[i]->id = static_cast<int>(i);
		freeSlots.push_back(Slots[i]->id);
	}
}

void Location::FillAllPaths() {
	for (Path* path : Owner().GetAllInChildren<Path>(true)) _paths.emplace_back(path);
}
void Location::FillAllSlots() {
	for (NPCSlot* slot : Owner().GetAllInChildren<NPCSlot>(true)) Slots.emplace_back(slot);
}
void Location::FillAllEventSlots() {
	for (EventSlot* slot : Owner().GetAllInChildren<EventSlot>(true)) eventSlots.emplace_back(slot);
}

// --- how many come

void Location::SetCapacity(int capacityWanted) {
	fillCapacity = capacityWanted;
	controlLocationCapacity = true;
}

void Location::RandomCapacity() {
	if (!controlLocationCapacity) {
		capacity = engine::Random::Inclusive(minCapacity, maxCapacity);
		return;
	}
	// Applies only after SetCapacity. With the default limits of 5 and 10, High gives 10, while
	// Medium and Low both give 5.
	switch (static_cast<LocationFillCapacity>(fillCapacity)) {
		case LocationFillCapacity::High: capacity = maxCapacity; break;
		case LocationFillCapacity::Medium: capacity = maxCapacity / 2; break;
		case LocationFillCapacity::Low: capacity = minCapacity; break;
	}
}

// --- slots

void Location::Claim(NPCSlot& slot) {
	std::erase(freeSlots, slot.id);
	std::erase(usedSlots, slot.id);
	usedSlots.push_back(slot.id);
	slot.taken = true;
}

// Missions destroy the people and things that they have put somewhere.
void Location::TakeBackSlots() {
	// Walks over a copy, because ReleaseSlot erases from usedSlots.
	for (const int id : std::vector(usedSlots)) {
		if (Slots[static_cast<std::size_t>(id)]->occupant.IsGone()) ReleaseSlot(id);
	}
}

NPCSlot* Location::GetRandomSlot() {
	TakeBackSlots();
	if (freeSlots.empty()) return nullptr;
	NPCSlot& slot = *Slots[static_cast<std::size_t>(engine::Random::Pick(freeSlots))];
	if (slot.taken) return nullptr;
	Claim(slot);
	return &slot;
}

// An active person in the slot is moved to a free one; failing that, a thing there is destroyed in
// a puff of smoke. An index out of range throws.
NPCSlot& Location::GetSpecificSlot(int slotIndex) {
	NPCSlot& slot = *Slots.at(static_cast<std::size_t>(slotIndex));
	slot.DestroyNPCPreview();
	if (slot.taken) {
		if (slot.npcController && slot.npcController->Owner().IsActive()) {
			ForceRelease(slot);
		} else if (slot.slotOccupiedObject) {
			slot.slotOccupiedObject->Destroy();
			MissionItemsHolder::SpawnSmokeAtLocation(slot.Position());
		}
	}
	Claim(slot);
	return slot;
}

void Location::Seat(NpcController& npc, NPCSlot& slot) {
	Host(npc, slot.id);
	slot.npcController = &npc;
	slot.occupant = engine::LifeWatch(&npc);
}

void Location::Put(engine::Object& thing, NPCSlot& slot) {
	slot.slotOccupiedObject = &thing;
	slot.occupant = engine::LifeWatch(&thing);
}

void Location::Host(NpcController& npc, int slot) {
	// Must precede SetPlace, because Unseat finds the old slot through the place still stored in
	// the person's life.
	if (Location* last = npc.Life().currentLocation) last->Unseat(npc);
	npc.SetPlace(this, slot);
	npc.OnNpcReleased.Add(this, [this](NpcController* leaving) { Unseat(*leaving); });
}

// Somebody else may stand in the slot by now.
void Location::Unseat(NpcController& npc) {
	npc.OnNpcReleased.RemoveAll(this);
	const int place = npc.Life().slot;
	if (place >= static_cast<int>(Slots.size())) return;
	NPCSlot& slot = *Slots[static_cast<std::size_t>(place)];
	// Walkers are hosted with slot 0 by default without owning it, so the slot is freed only if it
	// names this very person.
	if (slot.npcController.Get() == &npc) ReleaseSlot(slot.id);
}

void Location::ForceRelease(NPCSlot& npcSlot) {
	TakeBackSlots();
	if (freeSlots.empty()) return engine::Log::Error("no free slots found");
	NpcController& npc = *npcSlot.npcController;
	NPCSlot& free = *Slots[static_cast<std::size_t>(freeSlots.front())];
	// Claimed before Seat, which releases the person's old slot through Host and Unseat. That old
	// slot goes to the back of the free list, where GetSpecificSlot then claims it for the
	// newcomer.
	Claim(free);
	Seat(npc, free);
	npc.SetHome(free.Position(), free.Rotation());
	npc.Activity->Override(NPCBehavior::FollowPath, NpcAction::None);
	npc.GoTo(free.Position());
	npc.onNpcReachedDestination.Add(this, &Location::ReturnToDefault);
}

void Location::ReturnToDefault(NpcController* npc) {
	// Taken off at the first arrival, so that later walks do not reset the behaviour again.
	npc->onNpcReachedDestination.Remove(this, &Location::ReturnToDefault);
	npc->Activity->Override(NPCBehavior::None);
	npc->EvaluateState();
	npc->RevaluateState();
}

void Location::ReleaseSlot(int id) {
	NPCSlot& slot = *Slots.at(static_cast<std::size_t>(id));
	slot.npcController = nullptr;
	slot.occupant = {};
	slot.taken = false;
	std::erase(usedSlots, id);
	// Erasing before appending keeps the id from being listed twice when a slot that is already
	// free is released, as ReleaseAllSlots does.
	std::erase(freeSlots, id);
	freeSlots.push_back(id);
}

void Location::ReleaseAllSlots() {
	Filled = false;
	for (std::size_t i = 0; i < Slots.size(); ++i) ReleaseSlot(static_cast<int>(i));
}

// --- paths

Path* Location::GetRandomPath() const {
	return _paths.empty() ? nullptr : engine::Random::Pick(_paths).Get();
}
Path& Location::GetSpecificPath(int pathIndex) const {
	return *_paths.at(static_cast<std::size_t>(pathIndex));
}

// --- group events

void Location::SpawnEvents() {
	// The first never comes by itself, the second every other time, those behind it ever more often.
	for (std::size_t i = 1; i < npcEvents.size(); ++i) {
		// The second event is skipped at a draw up to 0.5, the third up to 0.25, so the third
		// comes about three times in four.
		if (engine::Random::Range(0.01f, 1.f) <= 0.5f / static_cast<float>(i)) continue;
		NPCEventSpawn& event = *npcEvents[i];
		if (event.IsStillThere()) continue;  // since the last visit; others would stand in the same places
		event.SpawnEvent(area);
		AddLockedNpc(event.npcCount);
		// Clearing the event lowers lockedCapacity again by the number that it reports.
		event.OnClearEvent.Add(this, &Location::RemoveLockedNpc);
	}
}

void Location::ClearEvents() {
	for (const auto& event : npcEvents) {
		if (event && event->npcCount > 0) event->ClearEvent(false);
	}
}

}  // namespace game
