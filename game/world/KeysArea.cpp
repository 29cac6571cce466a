/*
 * Keeps the first KeysArea as the shared Instance; a later one destroys its own object.
 */
#include "game/world/KeysArea.h"

#include "engine/scene/ClassInfo.h"
#include "game/economy/ToolsShop.h"
#include "game/player/GenericInteractable.h"

namespace game {

REGISTER_COMPONENT(KeysArea);

void KeysArea::Created() {
	if (Instance) return Owner().Destroy();
	Instance = this;
}

}  // namespace game
