#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"
#include "game/core/kinds/IInteractable.h"

namespace game {

class NpcFollower;

// The fan's raised hand, for as long as it waits for the player's.
class FollowerInteractable : public engine::Component, public IInteractable {
public:
	InteractableSprite GetInteractableSprite() const override { return InteractableSprite::Highfive; }
	void Interact(engine::Object& player) override;
	bool CanInteract() const override { return canInteract; }
	void SetCanInteract(bool can) override { canInteract = can; }

protected:
	void Enabled() override;

private:
	engine::Ref<NpcFollower> npcFollwer;
	bool canInteract = true;
	BOOST_DESCRIBE_CLASS(FollowerInteractable, (engine::Component), (), (), (npcFollwer))
};

}  // namespace game
