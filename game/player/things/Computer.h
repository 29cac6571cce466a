#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/IInteractable.h"

namespace game {

// A computer that can be switched on, and has nothing to show yet.
class Computer : public engine::Component, public IInteractable {
public:
	InteractableSprite GetInteractableSprite() const override { return InteractableSprite::None; }
	void Interact(engine::Object& player) override;
	bool CanInteract() const override { return canInteract; }
	void SetCanInteract(bool can) override { canInteract = can; }

private:
	bool canInteract = true;
	BOOST_DESCRIBE_CLASS(Computer, (engine::Component), (), (), (canInteract))
};

}  // namespace game
