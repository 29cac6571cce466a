#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace game::CartMiniGame {

class CartPlayerObject;

// A brake that works in steps for as long as a finger is on it, or until the kart is slow enough. For developers, who
// compare it with the one that players have.
class CartDecreaseButton : public engine::Component, public engine::PressHandler {
public:
	void SetPlayer(CartPlayerObject& cart) { player = &cart; }
	void SetDecreaseAmount(float speed) { decreaseAmount = speed; }

	void PointerDown(const engine::PointerEvent& event) override;
	void PointerUp(const engine::PointerEvent& event) override;

private:
	engine::Routine Decrease();

	engine::Ref<CartPlayerObject> player;
	float decreaseAmount = 0;    // m/s at which it ends by itself
	float decreaseDelay = 0.2f;  // seconds from step to step
	engine::RoutineHandle pressingDecrease;
	BOOST_DESCRIBE_CLASS(CartDecreaseButton, (engine::Component), (), (), (decreaseAmount, decreaseDelay))
};

}  // namespace game::CartMiniGame
