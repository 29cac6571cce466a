/*
 * Spawns a clapping zone at its owner's position whenever a mission succeeds, and removes it after
 * durationZone.
 */
#include "game/missions/Player_NpcClapping.h"

#include "engine/scene/ClassInfo.h"
#include "game/missions/MissionsHandler.h"

namespace game {

REGISTER_COMPONENT(Player_NpcClapping);

void Player_NpcClapping::Enabled() {
	MissionsHandler::MissionEnded.Add(this, [this](Mission*, float) { Clap(); });
}

void Player_NpcClapping::Disabled() {
	MissionsHandler::MissionEnded.RemoveAll(this);
}

void Player_NpcClapping::Clap() {
	engine::Object& zone = clappingZone->Spawn(Owner().Position(), {1, 0, 0, 0});
	// The zone may be gone before then, so the reference is checked.
	Later(durationZone, [zone = engine::Ref(&zone)] {
		if (zone) zone->Destroy();
	});
}

}  // namespace game
