#include "game/missions/MissionsInitializer.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(MissionsInitializer);

}  // namespace game
