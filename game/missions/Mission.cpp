#include "game/missions/Mission.h"

#include "engine/scene/ClassInfo.h"
#include "game/missions/MissionTask.h"

namespace game {

REGISTER_COMPONENT(Mission);

}  // namespace game
