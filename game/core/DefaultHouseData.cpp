/*
 * Registers DefaultHouseData as a kind of asset; no other logic is here.
 */
#include "game/core/DefaultHouseData.h"

namespace game {

REGISTER_ASSET(DefaultHouseData);

}  // namespace game
