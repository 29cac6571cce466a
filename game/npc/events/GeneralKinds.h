#pragma once

#include "game/npc/NPCAvailableActions.h"
#include "game/npc/events/GeneralNPCEventSpawn.h"

// Groups that differ from the general one in a detail.
namespace game {

// Each kills the time in their own way.
class SpawnQueueNPCEvent : public GeneralNPCEventSpawn {
public:
	void OverrideEventNpc(NpcController& npc, int slotIndex) override;

protected:
	NpcController& SpawnNPC(Area area, int index, const DummyNpcCustomization* look) override;

private:
	engine::Asset<NPCAvailableActions> queueActions;
	BOOST_DESCRIBE_CLASS(SpawnQueueNPCEvent, (GeneralNPCEventSpawn), (), (), (queueActions))
};

// They fight without hurting anybody, and always in their own clothes.
class SpawnFightingNPCEvent : public GeneralNPCEventSpawn {
public:
	void OverrideEventNpc(NpcController& npc, int slotIndex) override;

protected:
	engine::Task<> SpawnNPCGroup(Area area, const DummyNpcCustomization* look) override;

private:
	static void MakeFighter(NpcController& npc, int index);
	BOOST_DESCRIBE_CLASS(SpawnFightingNPCEvent, (GeneralNPCEventSpawn), (), (), ())
};

// Around something that is there only with them: a booth, a picnic.
class SpawnGeneralNPCEventWithObject : public GeneralNPCEventSpawn {
public:
	engine::Task<> SpawnEvent(Area area) override;
	engine::Task<> SpawnEvent(Area area, CustomNpcEventData customNpcEventData) override;
	void ClearEvent(bool forceRelease) override;

private:
	engine::Task<> ShowObject(engine::Task<> spawned);

	engine::Ref<engine::Object> obj;
	BOOST_DESCRIBE_CLASS(SpawnGeneralNPCEventWithObject, (GeneralNPCEventSpawn), (), (), (obj))
};

// A group picture that a mission sends the player to spoil.
class SpawnSelfiNPCEvent : public GeneralNPCEventSpawn {
public:
	engine::Ref<engine::Object> ux;           // the hint over the group, which the mission shows
	engine::Ref<engine::Object> playerPoint;  // where the player gets into the picture
	void ClearEvent(bool forceRelease) override;
	BOOST_DESCRIBE_CLASS(SpawnSelfiNPCEvent, (GeneralNPCEventSpawn), (ux, playerPoint), (), ())
};

}  // namespace game
