/*
 * Registers the scenes group as a kind of asset.
 */
#include "game/core/ScenesGroup.h"

namespace game::LevelLoading {

REGISTER_ASSET(ScenesGroup);

}  // namespace game::LevelLoading
