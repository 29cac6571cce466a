/*
 * Checks twice a second whether a leftover is still seen, and takes it away once it isn't. What
 * becomes of it depends on its origin: people are released, pooled things go back, and the rest is
 * destroyed. Something in the player's hand is spared, and just this component goes.
 */
#include "game/missions/city/MissionObjectDestroy.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/core/pools/PooledGameObject.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/city/MissionThing.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/NPCEventSpawn.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(MissionObjectDestroy);

void MissionObjectDestroy::Started() {
	CheckVisibility();
	Every(0.5, 0.5, &MissionObjectDestroy::CheckVisibility);
}

bool MissionObjectDestroy::IsSeen() const {
	const auto* group = Get<NPCEventSpawn>();
	// A group event that is still there counts as seen, whatever its meshes say.
	if (group && group->IsStillThere()) return true;
	return std::ranges::any_of(Owner().GetAllInChildren<engine::MeshRenderer>(),
							   [](const engine::MeshRenderer* part) { return part->IsVisible(); });
}

void MissionObjectDestroy::CheckVisibility() {
	if (MissionThing::LeaveInHand(Owner())) return Destroy();
	if (!IsSeen()) TakeAway();
}

// People and things from a pool go back there.
void MissionObjectDestroy::TakeAway() {
	// Decides at the end whether this component alone is destroyed or the whole object: a pooled
	// object must outlive it to be used again.
	const auto* pooled = Get<PooledGameObject>();
	const bool isLent = pooled && pooled->Pool;
	if (auto* npc = Get<NpcController>())
		npc->ForceRelease();
	else if (isLent)
		GiveBack();
	// Whoever has them next is none of this mission's business.
	isLent ? Destroy() : Owner().Destroy();
}

void MissionObjectDestroy::GiveBack() {
	// Throwables have their own way back; other pooled things are marked for release and switched
	// off.
	if (auto* item = Get<Throwable>()) return item->InActive();
	Get<PooledGameObject>()->Release = true;
	Owner().SetActive(false);
}

void MissionObjectDestroy::DestroyNow() {
	if (MissionThing::LeaveInHand(Owner())) return Destroy();
	// What is already switched off goes without smoke.
	if (Owner().IsActive()) MissionItemsHolder::SpawnSmokeAtLocation(Owner().Position());
	TakeAway();
}

}  // namespace game
