#pragma once

#include "engine/scene/Component.h"

namespace game::CartMiniGame {

class CartPlayerObject;

// Drives the player's kart by whatever they hold: keys, a gamepad, or the buttons on the screen.
class CartControlsHandler : public engine::Component {
public:
	void Init(CartPlayerObject& cart);

protected:
	void Frame() override;

private:
	engine::Ref<CartPlayerObject> cartPlayerObject;
	bool pushes_ = false;  // the accelerator is down
	BOOST_DESCRIBE_CLASS(CartControlsHandler, (engine::Component), (), (), ())
};

}  // namespace game::CartMiniGame
