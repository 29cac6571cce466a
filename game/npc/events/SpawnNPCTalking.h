#pragma once

#include "engine/scene/LayerMask.h"
#include "engine/scene/RefForm.h"
#include "game/npc/crowd/NPCEventSpawn.h"

namespace game {

// A few people who stand in a circle and talk, each time at a somewhat different place. Nobody comes when something
// stands there.
class SpawnNPCTalking : public NPCEventSpawn {
public:
	engine::Task<> SpawnEvent(Area area) override { return SpawnTalkingNPC(area, nullptr); }
	engine::Task<> SpawnEvent(Area area, CustomNpcEventData customNpcEventData) override {
		return SpawnTalkingNPC(area, customNpcEventData.dummyNpcCustomization);
	}
	void OverrideEventNpc(NpcController& npc, int slotIndex) override;

private:
	engine::Task<> SpawnTalkingNPC(Area area, const DummyNpcCustomization* look);
	bool IsOccupied() const;

	engine::Ref<engine::Object> spawnPosition;
	int numberOfNpcs = 3;
	float spawnRaduis = 4;    // metres around which the circle may lie
	float NPCraduis = 1.25f;  // metres, of the circle
	engine::LayerMask avoidLayer;
	float circleSkew = 1;  // how far from the circle they may stand, as a part of its radius

	BOOST_DESCRIBE_CLASS(SpawnNPCTalking, (NPCEventSpawn), (), (),
						 (spawnPosition, numberOfNpcs, spawnRaduis, NPCraduis, avoidLayer, circleSkew))
};

}  // namespace game
