/*
 * Makes the component that looks up masks by id known to scenes.
 */
#include "game/customization/AvatarMaskHandler.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(AvatarMaskHandler);

}  // namespace game
