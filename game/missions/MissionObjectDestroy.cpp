/*
 * Takes its object out of the city once no mesh of it is visible, checked at the start and then
 * twice a second. DestroyNow does so at once, with smoke.
 */
#include "game/missions/MissionObjectDestroy.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/core/pools/PooledGameObject.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/Location.h"

namespace game {

REGISTER_COMPONENT(MissionObjectDestroy);

void MissionObjectDestroy::Started() {
	CheckVisibility();
	Every(0.5, 0.5, &MissionObjectDestroy::CheckVisibility);
}

bool MissionObjectDestroy::IsSeen() const {
	return std::ranges::any_of(Owner().GetAllInChildren<engine::MeshRenderer>(),
							   [](const engine::MeshRenderer* part) { return part->IsVisible(); });
}

void MissionObjectDestroy::CheckVisibility() {
	if (!IsSeen()) TakeAway();
}

// Things from a pool go back there.
void MissionObjectDestroy::TakeAway() {
	auto* pooled = Get<PooledGameObject>();
	if (!pooled) return Owner().Destroy();
	// Only this component is destroyed, so that the object doesn't carry it into its next use from
	// the pool.
	Destroy();
	pooled->Release = true;
	Owner().SetActive(false);
}

void MissionObjectDestroy::DestroyNow() {
	auto* npc = Get<NpcController>();
	// The seat must be given up before the person goes, or the location would still count it as
	// taken.
	if (npc && npc->currentLocation) npc->currentLocation->Unseat(*npc);
	if (Owner().IsActive()) MissionItemsHolder::SpawnSmokeAtLocation(Owner().Position());
	TakeAway();
}

}  // namespace game
