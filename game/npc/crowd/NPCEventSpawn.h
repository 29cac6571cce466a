#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/Area.h"
#include "game/core/kinds/EventType.h"
#include "game/npc/NpcController.h"

namespace game {

struct DummyNpcCustomization;

// What a mission wants: a group of people at one of the places that a location has for them.
struct NpcEventData {
	std::string eventID;
	EventType eventType = EventType::None;
	Area eventArea = Area::Any;  // Any: it is made, and nobody comes yet
	int eventSlotIndex = 0;
	bool forceFull = false;  // with all who have room
};
BOOST_DESCRIBE_STRUCT(NpcEventData, (), (eventID, eventType, eventArea, eventSlotIndex, forceFull))

// Other numbers and another look than the group's own, for one time.
struct CustomNpcEventData {
	int minNPC = 0;
	int maxNPC = 0;
	const DummyNpcCustomization* dummyNpcCustomization = nullptr;  // lives until all have come
};

// Some people who do one thing together, such as queueing, quarrelling or taking a picture of themselves.
// They come one a frame; whoever doesn't wait for them knows their number at once.
class NPCEventSpawn : public engine::Component {
public:
	EventType eventType = EventType::None;
	std::vector<engine::Ref<NpcController>> npcs;  // some kinds have a lead, who is the first
	int npcCount = 0;
	engine::Event<int> OnClearEvent;  // how many have left; raised once, then its handlers are gone

	virtual engine::Task<> SpawnEvent(Area area) = 0;
	virtual engine::Task<> SpawnEvent(Area area, CustomNpcEventData customNpcEventData) = 0;
	// Puts somebody into the place of one who is there.
	virtual void OverrideEventNpc(NpcController& npc, int slotIndex) = 0;
	// At once, or as soon as nobody sees them.
	virtual void ClearEvent(bool forceRelease);
	// Some who were sent away are still to be seen.
	bool IsStillThere() const;

	void SetNpcEventCustom(int npcIndex, const DummyNpcCustomization& dummyNpcCustomization);
	// Links all with all, so that a blow at one stops the others.
	void ConnectNPC();
	void DisconnectNPC();
	void ResetConectedNPC();
	// Each begins as soon as it is ready.
	engine::Task<> NpcEnableRole();

protected:
	// Begins with nobody there. Whoever places people over several frames stops once this is no longer the spawn's
	// number: the event was cleared or begun anew.
	int BeginSpawn(int count);
	int CurrentSpawn() const { return spawn_; }
	bool IsSpawning(int spawn) const { return spawn == spawn_; }
	// "{name}_{area}_pedestrian_{index}"
	static void Name(NpcController& npc, const std::string& name, int index);

private:
	void Forget(NpcController* npc);
	int spawn_ = 0;
	struct Leaving {
		engine::Ref<NpcController> npc;
		int life;  // in which they were here
		bool IsStillThere() const;
	};
	std::vector<Leaving> leaving_;

	BOOST_DESCRIBE_CLASS(NPCEventSpawn, (engine::Component), (eventType), (), ())
};

}  // namespace game
