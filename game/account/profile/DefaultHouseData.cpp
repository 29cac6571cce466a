/*
 * Registers the record of starting house items as a loadable asset.
 */
#include "game/account/profile/DefaultHouseData.h"

namespace game {

REGISTER_ASSET(DefaultHouseData);

}  // namespace game
