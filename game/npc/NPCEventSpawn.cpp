/*
 * Ties the people of one event to each other and to the event, starts their shared role, and gives
 * them back to the crowd at the end.
 */
#include "game/npc/NPCEventSpawn.h"

#include "game/npc/NpcsManager.h"

namespace game {

void NPCEventSpawn::ClearEvent(bool forceRelease) {
	// They belong to the crowd again, which may soon need them elsewhere.
	const auto members = std::exchange(npcs, {});
	for (const auto& npc : members) {
		if (!npc) continue;
		npc->npcEvent = nullptr;
		forceRelease ? npc->ForceRelease() : npc->Release();
	}
	// Emptied before the call, as is the count, so a listener that subscribes or clears again from
	// inside it doesn't meet the old state.
	const auto tell = std::exchange(OnClearEvent, {});
	tell(std::exchange(npcCount, 0));
}

void NPCEventSpawn::SetNpcEventCustom(int npcIndex, const DummyNpcCustomization& dummyNpcCustomization) {
	if (npcIndex < 0 || npcIndex >= static_cast<int>(npcs.size())) return;
	const auto& npc = npcs[static_cast<std::size_t>(npcIndex)];
	if (npc) NpcsManager::Instance()->SetNpcCustomization(npc->Owner(), false, &dummyNpcCustomization);
}

void NPCEventSpawn::ConnectNPC() {
	for (const auto& npc : npcs) {
		if (!npc) continue;
		npc->npcEvent = this;
		npc->inActivity = true;
		// Links run both ways, so three people make six of them.
		for (const auto& other : npcs) {
			if (other && other != npc) npc->AddConectedNPC(other);
		}
	}
}

void NPCEventSpawn::DisconnectNPC() {
	for (const auto& npc : npcs) {
		if (!npc) continue;
		npc->npcEvent = nullptr;
		npc->StopListenForNPC();
	}
}

// Old links go first, or the same person would be linked twice.
void NPCEventSpawn::ResetConectedNPC() {
	DisconnectNPC();
	ConnectNPC();
}

engine::Task<> NPCEventSpawn::NpcEnableRole() {
	// A copy, since the list may change while this waits for frames to pass.
	const std::vector members = npcs;
	for (const auto& npc : members) {
		while (npc && npc->isEvaluateAnim) co_await engine::NextFrame();
		if (npc) npc->EnableRole();
	}
}

}  // namespace game
