/*
 * Registers the component; its behaviour comes from Mission.
 */
#include "game/missions/TutorialMission.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(TutorialMission);

}  // namespace game
