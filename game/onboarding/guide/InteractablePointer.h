#pragma once

#include "game/core/kinds/InteractableSprite.h"
#include "game/onboarding/guide/GuidedWay.h"

namespace game {

// Leads the player to a thing of the city that can be used: an arrow hangs over it until it is in reach. When it stands
// in the player's house, they are led there and through the rooms.
class InteractablePointer : public engine::Component {
public:
	// The icon is the sign on the button that uses it.
	void Begin(engine::Object& thing, InteractableSprite icon, const glm::vec3& arrowOffset);
	void End();
	// The button, while the thing is in reach.
	GuidedWay::Control Button();

protected:
	void Frame() override;

private:
	void HandleFound(const glm::vec3& position, InteractableSprite icon, const std::string& text);
	void HandleNoInteractable();
	void LeadHome();
	void LeadThroughHouse();

	InteractableSprite icon_ = InteractableSprite::None;
	bool inReach_ = false;
	bool isAtHome_ = false;  // the thing
	bool leads_ = false;
	engine::Ref<engine::Object> thing_;
	glm::vec3 arrowOffset_{0};
	BOOST_DESCRIBE_CLASS(InteractablePointer, (engine::Component), (), (), ())
};

}  // namespace game
