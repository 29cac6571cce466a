/*
 * Fills a location with NPCs from a pool: up to numberToSpawn at random slots, then one more that
 * patrols a random path. Started clears the pool before Initialize draws on it. SpawnNpc notes
 * each NPC in npcs, which is how ReleaseCharacters finds them to switch them off.
 */
#include "game/start/NPCHandlerTest.h"

#include "engine/scene/ClassInfo.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/Location.h"
#include "game/npc/crowd/NPCSlot.h"
#include "game/npc/crowd/Path.h"

namespace game {

REGISTER_COMPONENT(NPCHandlerTest);

void NPCHandlerTest::Started() {
	npc->Clear();
	Initialize();
}

void NPCHandlerTest::Initialize() {
	npcs.clear();
	for (int i = 0; i < numberToSpawn; ++i) {
		const NPCSlot* slot = location->GetRandomSlot();
		// Running out of slots ends the loop but not the method. With 10 wanted and 6 slots to be
		// had, 6 are placed and the walker still follows.
		if (!slot) break;
		engine::Object& somebody = SpawnNpc(slot->Position());
		NpcController& controller = *somebody.Get<NpcController>();
		controller.SetPlayer(player);
		controller.Activity->TakeSeat(slot->ShouldSit);
		const NPCAvailableActions& actions = slot->ShouldSit ? *sittingsAction : *standingActions;
		// An action that the slot forces goes before the random choice for sitting or standing.
		controller.Activity->SetAction(slot->InforceAction() ? slot->ForcedAction() : actions.GetRandomAction());
		controller.Activity->EvaluateAnim();
	}

	Path* path = location->GetRandomPath();
	if (!path) return;
	engine::Object& walker = SpawnNpc(path->Owner().Position() + path->GetRandomPosition());
	walker.SetName("PatrolNPC");
	NpcController& controller = *walker.Get<NpcController>();
	controller.SetPlayer(player);
	controller.Activity->SetMainBehavior(NPCBehavior::Patrolling);
	controller.SetPatrolPath(path);
	controller.EvaluateState();
}

engine::Object& NPCHandlerTest::SpawnNpc(const glm::vec3& position) {
	engine::Object& somebody = npc->Get();
	somebody.SetPose(position, glm::quat(1, 0, 0, 0));
	npcs.emplace_back(&somebody);
	return somebody;
}

void NPCHandlerTest::ReleaseCharacters() {
	for (const auto& somebody : npcs) {
		if (somebody) somebody->SetActive(false);
	}
	location->ReleaseAllSlots();
}

}  // namespace game
