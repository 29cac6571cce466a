#pragma once

#include "engine/scene/Calls.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/IInteractable.h"

namespace game {

// A place that does what its file says, or what others make of it. One that leads nowhere isn't offered to the player.
//   "GenericInteractable": {"interactableSprite": "CarShop", "interacted": [{"target": "#Cars", ...}]}
class GenericInteractable : public engine::Component, public IInteractable {
public:
	engine::Event<engine::Object&> OnInteract;  // with the player

	InteractableSprite GetInteractableSprite() const override { return interactableSprite; }
	std::string GetInteractableLocal() const override { return titlelocal; }
	void Interact(engine::Object& player) override;
	bool CanInteract() const override { return canInteract && !(interacted.empty() && OnInteract.IsEmpty()); }
	void SetCanInteract(bool can) override { canInteract = can; }
	void SetTitle(std::string key) { titlelocal = std::move(key); }

private:
	std::string titlelocal;
	InteractableSprite interactableSprite = InteractableSprite::None;
	bool canInteract = true;
	engine::Calls interacted;
	BOOST_DESCRIBE_CLASS(GenericInteractable, (engine::Component), (), (),
						 (titlelocal, interactableSprite, canInteract, interacted))
};

}  // namespace game
