#pragma once

#include "engine/scene/RefForm.h"
#include "game/core/kinds/NpcAction.h"
#include "game/npc/NPCBehavior.h"
#include "game/npc/crowd/NPCEventSpawn.h"

namespace game {

// Where one of a group stands, which way, and what it does there. None leaves that to the person.
struct GeneralNPCData {
	NPCBehavior npcMainBehavior = NPCBehavior::None;
	NpcAction npcAction = NpcAction::None;
	engine::Ref<engine::Object> point;
};
BOOST_DESCRIBE_STRUCT(GeneralNPCData, (), (npcMainBehavior, npcAction, point))

// A group with a place for each. When fewer come, the last places stay empty.
class GeneralNPCEventSpawn : public NPCEventSpawn {
public:
	engine::Task<> SpawnEvent(Area area) override;
	engine::Task<> SpawnEvent(Area area, CustomNpcEventData customNpcEventData) override;
	void OverrideEventNpc(NpcController& npc, int slotIndex) override;
	// One more comes; nobody when all places are taken.
	NpcController* SpawnOneMore(Area area);

protected:
	virtual engine::Task<> SpawnNPCGroup(Area area, const DummyNpcCustomization* look);
	// Places one; it is the last of `npcs` then.
	virtual NpcController& SpawnNPC(Area area, int index, const DummyNpcCustomization* look);
	int Places() const { return static_cast<int>(npcData.size()); }

private:
	int minNPCPositions = 0;
	std::vector<GeneralNPCData> npcData;

	BOOST_DESCRIBE_CLASS(GeneralNPCEventSpawn, (NPCEventSpawn), (), (), (minNPCPositions, npcData))
};

}  // namespace game
