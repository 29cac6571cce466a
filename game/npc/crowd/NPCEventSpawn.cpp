/*
 * Keeps track of who belongs to a group, which spawn is the current one and who is on the way out.
 * BeginSpawn and ClearEvent both raise the spawn number, which ends coroutines that still work for
 * an older one. When a member's release is reported, Forget empties their place, and it clears the
 * event once all places are empty.
 */
#include "game/npc/crowd/NPCEventSpawn.h"

#include "engine/navigation/NavAgent.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/crowd/NpcsManager.h"

namespace game {

int NPCEventSpawn::BeginSpawn(int count) {
	npcs.clear();
	leaving_.clear();
	npcCount = count;
	return ++spawn_;
}

void NPCEventSpawn::ClearEvent(bool forceRelease) {
	++spawn_;
	// Forgotten from now on: the crowd may send them elsewhere.
	const auto members = std::exchange(npcs, {});
	const int count = std::exchange(npcCount, 0);
	for (const auto& npc : members) {
		if (!npc) continue;
		npc->Company->Leave();
		// Noted before the release, so that a person who has since begun another life no longer
		// matches.
		leaving_.push_back({npc, npc->Life().number});
		// If this reports the release at once, Forget finds npcs empty and doesn't clear the group
		// a second time.
		npc->Release();
	}
	// The list also holds those from earlier calls, so a forced clear still reaches people whom a
	// gentle one left in sight.
	for (const Leaving& one : leaving_) {
		if (forceRelease && one.IsStillThere()) one.npc->ForceRelease();
	}
	OnClearEvent(count);
	OnClearEvent.Clear();
}

bool NPCEventSpawn::IsStillThere() const {
	return std::ranges::any_of(leaving_, &Leaving::IsStillThere);
}

bool NPCEventSpawn::Leaving::IsStillThere() const {
	return npc && npc->Life().number == life;
}

void NPCEventSpawn::SetNpcEventCustom(int npcIndex, const DummyNpcCustomization& dummyNpcCustomization) {
	if (npcIndex < 0 || npcIndex >= static_cast<int>(npcs.size())) return;
	if (const auto& npc = npcs[static_cast<std::size_t>(npcIndex)])
		NpcsManager::Instance()->SetNpcCustomization(npc->Owner(), false, &dummyNpcCustomization);
}

void NPCEventSpawn::ConnectNPC() {
	for (const auto& npc : npcs) {
		if (!npc) continue;
		npc->Company->Join(*this);
		// Disconnecting leaves this handler in place, so it is removed first; otherwise
		// ResetConectedNPC would add it twice.
		npc->OnNpcReleased.Remove(this, &NPCEventSpawn::Forget);
		npc->OnNpcReleased.Add(this, &NPCEventSpawn::Forget);
		for (const auto& other : npcs) {
			if (other && other != npc) npc->Company->AddConectedNPC(other);
		}
	}
}

// The others keep their places. A group of which nobody is left is over.
void NPCEventSpawn::Forget(NpcController* npc) {
	npc->OnNpcReleased.Remove(this, &NPCEventSpawn::Forget);
	const auto place = std::find(npcs.begin(), npcs.end(), npc);
	if (place == npcs.end()) return;
	*place = nullptr;
	if (std::none_of(npcs.begin(), npcs.end(), [](const auto& member) { return member.Get(); })) ClearEvent(false);
}

void NPCEventSpawn::DisconnectNPC() {
	for (const auto& npc : npcs) {
		if (!npc) continue;
		npc->Company->Leave();
		npc->Company->StopListenForNPC();
	}
}

void NPCEventSpawn::ResetConectedNPC() {
	DisconnectNPC();
	ConnectNPC();
}

engine::Task<> NPCEventSpawn::NpcEnableRole() {
	const int spawn = spawn_;
	// A copy, since npcs can change during the waits below.
	const auto members = npcs;
	for (const auto& npc : members) {
		while (npc && npc->Activity->IsEvaluateAnim() && IsSpawning(spawn)) co_await engine::NextFrame();
		if (!IsSpawning(spawn)) co_return;
		if (npc) npc->Company->EnableRole();
	}
}

void NPCEventSpawn::Name(NpcController& npc, const std::string& name, int index) {
	npc.Owner().SetName(name);
	npc.SetId(fmt::format("{}_{}_pedestrian_{}", name, engine::EnumName(npc.Life().area), index));
}

}  // namespace game
