#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Picture;
}

namespace game {

// The place where the player's car is parked, and who is there.
class GarageStatus : public engine::Component {
public:
	engine::Ref<engine::Object> carSpawnPosition;
	engine::Ref<engine::Picture> carImage;  // of the car that is parked there, on a board that only shows then

	bool carInGarage = false;
	bool playerInGarage = false;
	bool followerInGarage = false;

protected:
	void Enabled() override;
	void Disabled() override;
	void TriggerEntered(engine::Collider& other) override { SetStatus(other, true); }
	void TriggerLeft(engine::Collider& other) override { SetStatus(other, false); }

private:
	void SetCar(bool isIn);
	void SetStatus(const engine::Collider& other, bool isIn);
	// Who gets in leaves the garage unseen.
	void PlayerRides() { playerInGarage = followerInGarage = false; }

	BOOST_DESCRIBE_CLASS(GarageStatus, (engine::Component), (carSpawnPosition, carImage), (), ())
};

}  // namespace game
