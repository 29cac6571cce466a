#pragma once

#include <string>

#include "game/core/kinds/InteractableSprite.h"

namespace engine {
class Object;
}

namespace game {

// Something in the city that the player can go up to and use.
class IInteractable {
public:
	virtual ~IInteractable() = default;
	virtual InteractableSprite GetInteractableSprite() const = 0;
	// The key of a text beside the sign; without one there is only the sign.
	virtual std::string GetInteractableLocal() const { return {}; }
	virtual void Interact(engine::Object& player) = 0;
	virtual bool CanInteract() const = 0;
	virtual void SetCanInteract(bool can) = 0;
};

}  // namespace game
