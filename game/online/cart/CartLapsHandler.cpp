/*
 * Keeps the number of the current lap on screen. Init takes the total from the session; each
 * finished lap then calls IncrementCurrentLap.
 */
#include "game/online/cart/CartLapsHandler.h"

#include "engine/scene/ClassInfo.h"
#include "engine/session/Session.h"
#include "engine/ui/LocalizedText.h"
#include "game/online/cart/CartPlayerObject.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartLapsHandler);

void CartLapsHandler::Init(const CartPlayerObject& cart) {
	totalNumberOfLaps = cart.Session().Properties().at("numberOfLaps").get<int>();
	Show();
}

void CartLapsHandler::Show() {
	lapText->SetVariable("N", CurrentLap);
	lapText->SetVariable("T", totalNumberOfLaps);
}

bool CartLapsHandler::IncrementCurrentLap() {
	// With two laps, the first call shows lap 2 and returns true; the second returns false and
	// leaves the display alone.
	if (CurrentLap == totalNumberOfLaps) return false;
	++CurrentLap;
	Show();
	return true;
}

}  // namespace game::CartMiniGame
