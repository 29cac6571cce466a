#pragma once

#include "engine/content/Content.h"
#include "game/core/kinds/Area.h"
#include "game/npc/crowd/EventSlot.h"
#include "game/npc/crowd/Path.h"

namespace game {

struct NPCAvailableActions;
class NPCEventSpawn;
class NpcController;

// How full a mission wants a location.
enum class LocationFillCapacity { High, Medium, Low };
BOOST_DESCRIBE_ENUM(LocationFillCapacity, High, Medium, Low)

enum class LocationSize { Large, Medium, Small };
BOOST_DESCRIBE_ENUM(LocationSize, Large, Medium, Small)

// A part of the city where people gather: their places, the ways that some of them walk, and the book of who has which
// place while the player is near. Slots, paths, event slots and group events are the objects below it.
class Location : public engine::Component {
public:
	Area area = Area::Any;
	enum LocationSize LocationSize = LocationSize::Medium;
	engine::Asset<NPCAvailableActions> availableActions;  // in place of everybody's own
	std::vector<engine::Ref<NPCSlot>> Slots;              // a slot's id is its place here
	std::vector<engine::Ref<NPCEventSpawn>> npcEvents;
	std::vector<engine::Ref<EventSlot>> eventSlots;
	const std::vector<engine::Ref<Path>>& Paths() const { return _paths; }

	// --- where one is in it; people stay until the player is out of the larger box
	const glm::vec3& DetectSize() const { return detectSize; }
	glm::vec3 UnloadRange() const { return detectSize * unloadSizeFactor; }

	// --- how many come at this visit
	bool Filled = false;
	int capacity = 0;
	int lockedCapacity = 0;       // that are with the group events
	int patrolingPercentage = 0;  // chance of each to walk about
	bool controlLocationCapacity = false;
	void SetCapacity(int fillCapacity);  // a LocationFillCapacity
	void RandomCapacity();
	void AddLockedNpc(int value) { lockedCapacity += value; }
	void RemoveLockedNpc(int value) { lockedCapacity -= value; }

	// --- who belongs here; nobody else writes it into a person or a slot. Whoever leaves the street leaves the
	// location.
	void Seat(NpcController& npc, NPCSlot& slot);  // one that was taken below
	void Host(NpcController& npc, int slot = 0);   // without a slot: who walks about
	void Unseat(NpcController& npc);
	void Put(engine::Object& thing, NPCSlot& slot);  // of a mission

	// --- slots
	// A free one, taken now; empty when there is none.
	NPCSlot* GetRandomSlot();
	// Taken now; whoever stands there goes elsewhere.
	NPCSlot& GetSpecificSlot(int slotIndex);
	void ForceRelease(NPCSlot& npcSlot);
	void ReleaseSlot(int id);
	void ReleaseAllSlots();
	int FreeSlots() const { return static_cast<int>(freeSlots.size()); }
	const std::vector<engine::Ref<NPCSlot>>& GetLocationSlots() const { return Slots; }

	// --- paths
	Path* GetRandomPath() const;  // empty when there is none
	Path& GetSpecificPath(int pathIndex) const;

	// --- group events
	void SpawnEvents();
	void ClearEvents();
	void MarkReleased() { Filled = false; }

protected:
	void Created() override;

private:
	void FillAllPaths();
	void FillAllSlots();
	void FillAllEventSlots();
	void Claim(NPCSlot& slot);
	void TakeBackSlots();
	void ReturnToDefault(NpcController* npc);

	std::vector<int> freeSlots;
	std::vector<int> usedSlots;
	std::vector<engine::Ref<Path>> _paths;
	glm::vec3 detectSize{60, 20, 60};  // metres
	float unloadSizeFactor = 1.1f;
	int minCapacity = 5;
	int maxCapacity = 10;
	int fillCapacity = 0;

	BOOST_DESCRIBE_CLASS(Location, (engine::Component), (area, LocationSize, availableActions, patrolingPercentage), (),
						 (detectSize, unloadSizeFactor, minCapacity, maxCapacity))
};

}  // namespace game
