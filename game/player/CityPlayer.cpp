/*
 * Holds in static state who the player is, their car and whether play has begun. Appear comes
 * before Begin: it sets the character, clears the flag and puts them on foot.
 */
#include "game/player/CityPlayer.h"

#include "engine/vehicle/Car.h"
#include "game/player/PlayerControllor.h"
#include "game/player/controls/Controls.h"

namespace game {

engine::Ref<PlayerControllor> CityPlayer::character_;
engine::Ref<engine::Car> CityPlayer::car_;

PlayerControllor* CityPlayer::Character() {
	return character_;
}

bool CityPlayer::HasBegun() {
	// The flag alone isn't enough, as it stays set after the character is gone.
	return character_ && hasBegun_;
}

engine::Object* CityPlayer::Place() {
	if (IsInCar()) return &car_->Owner();
	return character_ ? &character_->Owner() : nullptr;
}

engine::Car* CityPlayer::Car() {
	return car_;
}

bool CityPlayer::IsInCar() {
	return car_ && Controls::Current().Steers() == Controls::Seat::Driving;
}

engine::Object* CityPlayer::Fan() {
	return fan_;
}

void CityPlayer::Appear(PlayerControllor& character) {
	character_ = &character;
	hasBegun_ = false;
	Controls::Current().Sit(Controls::Seat::OnFoot);
}

void CityPlayer::Begin() {
	// Set before the event, so that listeners who ask HasBegun already see it.
	hasBegun_ = true;
	Began();
}

// A new city begins at home anyway, and only from there its door leads out.
void CityPlayer::WakeUpHere() {
	if (character_ && !character_->inHouse) wakesUp_ = Place()->Position();
}

void CityPlayer::SetCar(engine::Car* car) {
	car_ = car;
}

}  // namespace game
