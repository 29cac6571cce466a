/*
 * Sets up a group picture: one person at mainNPCPos takes it, and the others stand at `positions`.
 * Spawn places the taker first and then one of the others a frame, and connects them when all are
 * there. Slot 0 of `npcs` therefore belongs to mainNPCPos and slot n to positions[n - 1], which
 * OverrideEventNpc uses to find the place of a newcomer.
 */
#include "game/npc/events/SpawnSelfieEvent.h"

#include "engine/scene/ClassInfo.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/npc/crowd/SwapRole.h"

namespace game {

REGISTER_COMPONENT(SpawnSelfieEvent);

engine::Task<> SpawnSelfieEvent::Spawn(Area area, const DummyNpcCustomization* look) {
	// One more than the positions, for the one with the phone: 3 positions make a group of 4.
	const int spawn = BeginSpawn(static_cast<int>(positions.size()) + 1);
	NpcController& lead = NpcsManager::Instance()->SpawnNPC(mainNPCPos->Position(), mainNPCPos->Rotation(), look);
	lead.SetArea(area);
	lead.Activity->SetAction(NpcAction::Selfi);
	lead.Get<SwapRole>()->SetSelfiAnim();
	lead.Company->SetInEvent(true);  // one of the day's objectives is to walk into their picture
	npcs.emplace_back(&lead);
	for (std::size_t i = 0; i < positions.size(); ++i) {
		NpcController& npc =
			NpcsManager::Instance()->SpawnNPC(positions[i]->Position(), positions[i]->Rotation(), look);
		npc.SetArea(area);
		Name(npc, "Selfie NPC", static_cast<int>(i));
		npc.Activity->SetAction(NpcAction::GroupSelfi);
		npcs.emplace_back(&npc);
		co_await engine::NextFrame();
		// A spawn that is no longer current must not go on adding people or connect the group.
		if (!IsSpawning(spawn)) co_return;
	}
	ConnectNPC();
	NpcEnableRole();
}

void SpawnSelfieEvent::OverrideEventNpc(NpcController& npc, int slotIndex) {
	if (slotIndex >= static_cast<int>(npcs.size())) return;
	auto& member = npcs[static_cast<std::size_t>(slotIndex)];
	const engine::Ref<NpcController> old = member;
	if (!old) return;
	// Slot 2, for example, is positions[1]. The prepared place counts here, not where the old
	// member has got to.
	const engine::Object& place = slotIndex == 0 ? *mainNPCPos : *positions[static_cast<std::size_t>(slotIndex - 1)];
	npc.PutAt(place.Position(), place.Rotation());
	// The one with the phone is seen as one of the group now, and the other way round.
	npc.Activity->SetAction(slotIndex == 0 ? NpcAction::GroupSelfi : NpcAction::Selfi);
	if (slotIndex == 0) npc.Get<SwapRole>()->SetSelfiAnim();
	npc.RevaluateState();
	// Disconnected with the old member still in the slot, connected again with the new one in it.
	DisconnectNPC();
	member = &npc;
	old->ForceRelease();
	ConnectNPC();
	NpcEnableRole();
}

}  // namespace game
