/*
 * Shows the fingers' part while playing by touch, and otherwise the hints while there is a car
 * slower than 1 m/s; without a car there are none.
 */
#include "game/player/controls/CarOnScreenControls.h"

#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/player/CityPlayer.h"
#include "game/player/controls/Controls.h"

namespace game {

REGISTER_COMPONENT(CarOnScreenControls);

void CarOnScreenControls::Frame() {
	constexpr float stands = 1;  // m/s
	const engine::Car* car = CityPlayer::Car();
	fingers->SetActive(Controls::ByTouch());
	hints->SetActive(!Controls::ByTouch() && car && car->CurrentSpeed() < stands);
}

}  // namespace game
