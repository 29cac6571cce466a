/*
 * Fills a list of prepared places with people, one a frame, and can add or replace single members
 * later. Both SpawnEvent forms settle the number of people and start SpawnNPCGroup, which calls
 * the virtual SpawnNPC for each place. People are appended in the order of their places, so an
 * index into `npcs` is also the index into `npcData`; OverrideEventNpc relies on that.
 */
#include "game/npc/events/GeneralNPCEventSpawn.h"

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/crowd/NpcsManager.h"

namespace game {

REGISTER_COMPONENT(GeneralNPCEventSpawn);

engine::Task<> GeneralNPCEventSpawn::SpawnEvent(Area area) {
	// With 5 places and a minimum of 3, between 3 and 5 come. A minimum of 7 is cut to 5, which
	// keeps the range from being reversed.
	BeginSpawn(engine::Random::Inclusive(std::min(minNPCPositions, Places()), Places()));
	return SpawnNPCGroup(area, nullptr);
}

engine::Task<> GeneralNPCEventSpawn::SpawnEvent(Area area, CustomNpcEventData customNpcEventData) {
	// Stays in force for later calls of the other SpawnEvent too. The number here isn't drawn: a
	// maxNPC of 8 with 5 places gives 5.
	minNPCPositions = customNpcEventData.minNPC;
	BeginSpawn(std::min(customNpcEventData.maxNPC, Places()));
	return SpawnNPCGroup(area, customNpcEventData.dummyNpcCustomization);
}

engine::Task<> GeneralNPCEventSpawn::SpawnNPCGroup(Area area, const DummyNpcCustomization* look) {
	const int spawn = CurrentSpawn();
	for (int i = 0; i < npcCount; ++i) {
		SpawnNPC(area, i, look);
		co_await engine::NextFrame();
		// Another spawn may have begun during the frame, or this one may have ended; then the
		// group is no longer this routine's to connect.
		if (!IsSpawning(spawn)) co_return;
	}
	ConnectNPC();
	NpcEnableRole();
}

NpcController& GeneralNPCEventSpawn::SpawnNPC(Area area, int index, const DummyNpcCustomization* look) {
	const GeneralNPCData& data = npcData[static_cast<std::size_t>(index)];
	NpcController& npc = NpcsManager::Instance()->SpawnNPC(data.point->Position(), data.point->Rotation(), look);
	npc.SetArea(area);
	if (data.npcMainBehavior != NPCBehavior::None) {
		npc.Activity->SetMainBehavior(data.npcMainBehavior);
		if (data.npcMainBehavior == NPCBehavior::Sitting || data.npcMainBehavior == NPCBehavior::OnGround)
			npc.Activity->SetSitting(true);
	}
	if (data.npcAction != NpcAction::None) npc.Activity->SetAction(data.npcAction);
	Name(npc, fmt::format("{} NPC", engine::EnumName(data.npcMainBehavior)), index);
	npcs.emplace_back(&npc);
	return npc;
}

NpcController* GeneralNPCEventSpawn::SpawnOneMore(Area area) {
	if (npcCount >= Places()) return nullptr;
	// The old count is the index of the first free place: with 3 of 5 taken, the newcomer gets
	// place 3 and the count becomes 4.
	NpcController& npc = SpawnNPC(area, npcCount++, nullptr);
	ResetConectedNPC();
	NpcEnableRole();
	return &npc;
}

void GeneralNPCEventSpawn::OverrideEventNpc(NpcController& npc, int slotIndex) {
	if (slotIndex >= static_cast<int>(npcs.size())) return;
	auto& place = npcs[static_cast<std::size_t>(slotIndex)];
	// Remembers the one who leaves, since `place` is overwritten before the release.
	const engine::Ref<NpcController> old = place;
	if (!old || npc.Life().npcId == old->Life().npcId) return;
	npc.PutAt(old->Owner().Position(), old->Owner().Rotation());
	const GeneralNPCData& data = npcData[static_cast<std::size_t>(slotIndex)];
	npc.Activity->TakeRole(data.npcMainBehavior, data.npcAction);
	npc.RevaluateState();
	// The group is disconnected while the old member still holds the slot, and connected again
	// once the newcomer does.
	DisconnectNPC();
	place = &npc;
	old->ForceRelease();
	ConnectNPC();
	NpcEnableRole();
}

}  // namespace game
