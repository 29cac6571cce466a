/*
 * Places a few people in a loose circle, facing its middle, and has them talk. SpawnTalkingNPC
 * first checks that the area is free, then draws a centre and a starting angle, and adds one
 * person a frame until the group can be connected. Since places are drawn anew each time and not
 * stored, OverrideEventNpc takes the place from the member who is replaced.
 */
#include "game/npc/events/SpawnNPCTalking.h"

#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/crowd/NpcsManager.h"

namespace game {

REGISTER_COMPONENT(SpawnNPCTalking);

using engine::Random;

bool SpawnNPCTalking::IsOccupied() const {
	return !engine::PhysicsWorld::Current().IsFree(spawnPosition->Position(), spawnRaduis, avoidLayer.bits,
												   engine::Triggers::Ignored);
}

engine::Task<> SpawnNPCTalking::SpawnTalkingNPC(Area area, const DummyNpcCustomization* look) {
	// Leaves before BeginSpawn, so an occupied area doesn't start a new spawn.
	if (IsOccupied()) co_return;
	const int spawn = BeginSpawn(numberOfNpcs);
	// By default the offset is scaled by 4 - 1.25 = 2.75 metres, which leaves room for the
	// circle's own radius. Its height is dropped below, so the centre stays level with
	// spawnPosition.
	const glm::vec3 beside = Random::InSphere() * (spawnRaduis - NPCraduis);
	const glm::vec3 centre = spawnPosition->Position() + glm::vec3(beside.x, 0, beside.z);
	const float first = Random::Range(0.f, 360.f);
	for (int i = 0; i < numberOfNpcs; ++i) {
		// Three people stand 120 degrees apart: a start at 50 gives 50, 170 and 290.
		const float angle = glm::radians(first + static_cast<float>(i) * 360 / static_cast<float>(numberOfNpcs));
		// A skew of 0.2 gives distances from 1 to 1.5 metres at a radius of 1.25.
		const float distance = NPCraduis * (1 + Random::Range(-circleSkew, circleSkew));
		const glm::vec3 place = centre + glm::vec3(std::cos(angle), 0, std::sin(angle)) * distance;
		const glm::quat facing = engine::LookRotation(engine::Normalised(centre - place));
		NpcController& npc = NpcsManager::Instance()->SpawnNPC(place, facing, look);
		npc.SetArea(area);
		Name(npc, "TalkingNPC", i);
		npc.Activity->SetAction(NpcAction::Talking);
		npcs.emplace_back(&npc);
		co_await engine::NextFrame();
		if (!IsSpawning(spawn)) co_return;
	}
	ConnectNPC();
	NpcEnableRole();
}

void SpawnNPCTalking::OverrideEventNpc(NpcController& npc, int slotIndex) {
	if (slotIndex >= static_cast<int>(npcs.size())) return;
	auto& place = npcs[static_cast<std::size_t>(slotIndex)];
	const engine::Ref<NpcController> old = place;
	if (!old) return;
	npc.PutAt(old->Owner().Position(), old->Owner().Rotation());
	npc.Activity->TakeRole(NPCBehavior::Idle, NpcAction::Talking);
	npc.RevaluateState();
	place = &npc;
	old->Release();
}

}  // namespace game
