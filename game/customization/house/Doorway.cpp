#include "game/customization/house/Doorway.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/customization/house/HouseEnter.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/controls/Controls.h"
#include "game/ui/navigation/NavigationManager.h"

namespace game {

REGISTER_COMPONENT(Doorway);

// The first is for people, others are for cars.
void Doorway::Started() {
	if (spotIndex_ == 0 && NavigationManager::Instance) NavigationManager::Instance->SetDoor(Owner(), leadsOut_);
}

void Doorway::TriggerEntered(engine::Collider& other) {
	if (!CityPlayer::Character() || !IsPlayer(other)) return;
	// Whoever is already on the way through the door has no controls.
	if (!Controls::Current().AreFree() || CityPlayer::Character()->inHouse != leadsOut_) return;
	if (leadsOut_)
		house_->OnHouseExit(spotIndex_);
	else
		house_->OnHouseEnter(spotIndex_);
}

bool Doorway::IsPlayer(const engine::Collider& other) {
	if (other.Owner().GetInParents<PlayerControllor>()) return true;
	const auto* car = other.Owner().GetInParents<engine::Car>();
	return car && CityPlayer::IsInCar() && car == CityPlayer::Car();
}

}  // namespace game
