/*
 * Registers MissionPath, which adds a list of slots to Path.
 */
#include "game/npc/crowd/MissionPath.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(MissionPath);

}  // namespace game
