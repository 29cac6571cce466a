#include "game/online/cart/PhotonSpawnManager.h"

#include "engine/scene/ClassInfo.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(PhotonSpawnManager);

}  // namespace game::CartMiniGame
