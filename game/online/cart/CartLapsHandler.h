#pragma once

#include "engine/scene/Component.h"

namespace engine {
class LocalizedText;
}

namespace game::CartMiniGame {

class CartPlayerObject;

// Tells the player which lap they are in.
class CartLapsHandler : public engine::Component {
public:
	void Init(const CartPlayerObject& cart);
	// False once that was the last one.
	bool IncrementCurrentLap();

private:
	void Show();

	engine::Ref<engine::LocalizedText> lapText;
	int totalNumberOfLaps = 2;
	int CurrentLap = 1;
	BOOST_DESCRIBE_CLASS(CartLapsHandler, (engine::Component), (), (), (lapText))
};

}  // namespace game::CartMiniGame
