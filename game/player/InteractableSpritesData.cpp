/*
 * Registers the table of sign pictures as an asset type.
 */
#include "game/player/InteractableSpritesData.h"

namespace game {

REGISTER_ASSET(InteractableSpritesData);

}  // namespace game
