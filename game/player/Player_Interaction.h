#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"
#include "engine/scene/LayerMask.h"
#include "game/core/kinds/IInteractable.h"

namespace game {

class HighlightEffect;
class PlayerControllor;
class PlayerDetector;

// Offers the player the nearest thing that can be used, and uses it. One that is in sight can also be tapped from afar.
class Player_Interaction : public engine::Component {
public:
	// Where it is, its sign, and the key of its text, which may be empty.
	engine::Event<const glm::vec3&, InteractableSprite, const std::string&> InteractableFound;
	engine::Event<> NoInteractable;

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;
	void Frame() override;

private:
	void Choose();
	bool IsInReach(const IInteractable& thing, const engine::Object& object) const;
	void Offer(IInteractable& thing, engine::Object& object);
	void UseTapped();

	engine::LayerMask interactionLayer;  // of what can be tapped
	float detectDistance = 2;            // metres
	float detectRange = 0.5f;            // what is lit up must lie ahead: the least cosine of the angle to it
	float raycastMaxDistance = 100;      // metres from the camera

	engine::Ref<IInteractable> _interactable;
	engine::Ref<HighlightEffect> _highlightEffect;
	engine::Ref<PlayerControllor> _playerControllor;
	engine::Ref<PlayerDetector> _playerDetector;
	BOOST_DESCRIBE_CLASS(Player_Interaction, (engine::Component), (), (),
						 (interactionLayer, detectDistance, detectRange, raycastMaxDistance))
};

}  // namespace game
