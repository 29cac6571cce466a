#pragma once

#include <glm/glm.hpp>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Car;
}

namespace game {

class CallCar;
class CarSelectUI;
class CarShop;
class CarShopUI;
class FadeBlockingObject;
class GarageStatus;
class WorldBuilding;

// The player's car: the one that is chosen, where it is parked, and what changes when the player gets in or out.
class PlayersCar : public engine::Component {
public:
	// --- steps of the city's start
	void SpawnCar();
	void InitializeCarShop();
	void SpawnCarShopUI();
	void SpawnCarSelectUI();
	bool IsThere() const;  // or nobody waits for one
	void ShowCarToTraffic() const;

	void OnCarChange(const std::string& carAddress, const glm::vec3& position, const glm::quat& rotation);
	void OnCarActive(bool isActive);
	void ParkCar(bool inHouse);

	void OpenCarShop();
	void OpenCarSelectUI();

protected:
	void Started() override;
	void Frame() override;
	void Disabled() override;

private:
	void LoadCar(const std::string& address, const glm::vec3& position, const glm::quat& rotation);
	void OnCarLoaded(const engine::Template& car, const std::string& address, const glm::vec3& position,
					 const glm::quat& rotation);
	void PrepareCar(engine::Car& car);
	void OnPlayerRideCar();
	void OnPlayeExitCar();
	void Change2CarCamera();
	void Change2PlayerCamera();

	engine::Ref<FadeBlockingObject> _fadeBlockingObject;
	engine::Ref<CarShop> carsShop;
	engine::Ref<CallCar> _callCar;
	engine::Ref<GarageStatus> _garageStatusOutHouse;
	engine::Ref<GarageStatus> _garageStatusInHouse;
	engine::Asset<engine::Template> _carDealerShipUI;
	engine::Ref<CarShopUI> carDealerShipUI_;
	engine::Asset<engine::Template> _carSelectUI;
	engine::Ref<CarSelectUI> carSelectUI_;
	std::string carAddress_;  // of the car that is there
	engine::AssetHandle<engine::Template> carLoad_;

	BOOST_DESCRIBE_CLASS(PlayersCar, (engine::Component), (OpenCarShop, OpenCarSelectUI), (),
						 (carsShop, _callCar, _garageStatusOutHouse, _garageStatusInHouse, _carDealerShipUI,
						  _carSelectUI))
};

}  // namespace game
