#pragma once

#include "engine/scene/RefForm.h"
#include "game/npc/crowd/NPCEventSpawn.h"

namespace game {

// One takes a picture of the others. The first member holds the phone.
class SpawnSelfieEvent : public NPCEventSpawn {
public:
	engine::Task<> SpawnEvent(Area area) override { return Spawn(area, nullptr); }
	engine::Task<> SpawnEvent(Area area, CustomNpcEventData customNpcEventData) override {
		return Spawn(area, customNpcEventData.dummyNpcCustomization);
	}
	void OverrideEventNpc(NpcController& npc, int slotIndex) override;

private:
	engine::Task<> Spawn(Area area, const DummyNpcCustomization* look);

	std::vector<engine::Ref<engine::Object>> positions;  // of all but the first
	engine::Ref<engine::Object> mainNPCPos;
	BOOST_DESCRIBE_CLASS(SpawnSelfieEvent, (NPCEventSpawn), (), (), (positions, mainNPCPos))
};

}  // namespace game
