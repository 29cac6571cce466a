/*
 * Waits for CityPlayer::Began, then hands the player to the NpcController beside it, makes the
 * spot where it stands its home and adds it to the crowd.
 */
#include "game/npc/look/NpcSetPlayer.h"

#include "engine/scene/ClassInfo.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/player/CityPlayer.h"

namespace game {

REGISTER_COMPONENT(NpcSetPlayer);

void NpcSetPlayer::Started() {
	CityPlayer::Began.Add(this, &NpcSetPlayer::SetPlayer);
}

void NpcSetPlayer::SetPlayer() {
	NpcController& npc = *Get<NpcController>();
	npc.SetPlayer(CityPlayer::Place());
	npc.SetHome(Owner().Position(), Owner().Rotation());
	NpcsManager::Instance()->AddNpc(npc);
	// Heard once only, so a later Began does not add the person again.
	CityPlayer::Began.Remove(this, &NpcSetPlayer::SetPlayer);
}

}  // namespace game
