#include "game/npc/look/NpcSetPlayer.h"

#include "engine/scene/ClassInfo.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/start/WorldManager.h"

namespace game {

REGISTER_COMPONENT(NpcSetPlayer);

void NpcSetPlayer::Started() {
	if (WorldManager::Instance) WorldManager::Instance->OnWorldInitialized.Add(this, &NpcSetPlayer::SetPlayer);
}

void NpcSetPlayer::SetPlayer() {
	NpcController& npc = *Get<NpcController>();
	npc.SetPlayer(WorldManager::Instance->CurrentPlayerTransform());
	npc.StartPoint = Owner().Position();
	npc.StartRotation = Owner().Rotation();
	NpcsManager::Instance()->AddNpc(npc);
	WorldManager::Instance->OnWorldInitialized.Remove(this, &NpcSetPlayer::SetPlayer);
}

}  // namespace game
