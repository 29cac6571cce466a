/*
 * Interacting runs the authored calls first, then hands the player to OnInteract's listeners.
 */
#include "game/player/GenericInteractable.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(GenericInteractable);

void GenericInteractable::Interact(engine::Object& player) {
	engine::Run(interacted);
	OnInteract(player);
}

}  // namespace game
