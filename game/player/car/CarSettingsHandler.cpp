/*
 * Hands the drift and friction values of one regime asset to the car on the same object when it
 * starts. Both front wheels share one friction setting and both rear wheels another.
 */
#include "game/player/car/CarSettingsHandler.h"

#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"

namespace game {

REGISTER_COMPONENT(CarSettingsHandler);
REGISTER_ASSET(RegimeSettings);

void CarSettingsHandler::Started() {
	auto& car = *Get<engine::Car>();
	car.SetDriftConfig(regimeSettings->drift);
	for (const int wheel : {engine::Car::FrontLeft, engine::Car::FrontRight})
		car.UpdateFrictionConfig(wheel, regimeSettings->frontWheels);
	for (const int wheel : {engine::Car::RearLeft, engine::Car::RearRight})
		car.UpdateFrictionConfig(wheel, regimeSettings->rearWheels);
}

}  // namespace game
