/*
 * Brakes the kart at once and then every decreaseDelay seconds while the button is held.
 */
#include "game/online/cart/CartDecreaseButton.h"

#include "engine/scene/ClassInfo.h"
#include "game/online/cart/CartPlayerObject.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartDecreaseButton);

void CartDecreaseButton::PointerDown(const engine::PointerEvent&) {
	pressingDecrease.Stop();
	// The old routine is stopped first, so two never brake the same kart together.
	pressingDecrease = Run(Decrease());
}

void CartDecreaseButton::PointerUp(const engine::PointerEvent&) {
	pressingDecrease.Stop();
}

engine::Routine CartDecreaseButton::Decrease() {
	while (player) {
		// With the kart's brakingSpeed of 3, a step of 0.2 seconds leaves 40 percent of the speed:
		// 10 m/s becomes 4, then 1.6.
		player->Brake(decreaseDelay);
		if (player->Speed() < decreaseAmount) co_return;
		co_await engine::Seconds(decreaseDelay);
	}
}

}  // namespace game::CartMiniGame
