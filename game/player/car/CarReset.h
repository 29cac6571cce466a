#pragma once

#include <array>
#include <optional>

#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/Calls.h"
#include "engine/scene/Component.h"
#include "engine/scene/LayerMask.h"

namespace engine {
class Car;
}

namespace game {

class CallCar;

// Notices when the car is stuck with a wheel in the air, and has it put back on the street.
class CarReset : public engine::Component {
public:
	void Init(CallCar* calling) { callCar = calling; }
	// To the nearest street that is free, wherever the car is and whatever it does.
	void Reposition();

	engine::Ref<CallCar> callCar;

protected:
	void Created() override;
	void Frame() override;

private:
	void ComeUp();
	std::optional<glm::vec3> FreePlaceOn(const engine::Collider& ground) const;
	bool IsFree(const glm::vec3& place) const;
	float DistanceTo(const glm::vec3& place) const;

	engine::Ref<engine::Car> carController;
	float searchRange = 100;     // metres
	float timeStuckToReset = 5;  // seconds
	engine::Ref<engine::Object> hardResetButton;
	float timer = 0;
	engine::LayerMask roadsLayerMask;
	engine::LayerMask collisionLayerMask;  // what must not stand there
	std::array<engine::Hit, 32> raycastHits;
	engine::Calls OnCarGround;
	engine::Calls OnCarNotGround;
	bool onGround = false;
	BOOST_DESCRIBE_CLASS(CarReset, (engine::Component), (Reposition), (),
						 (searchRange, timeStuckToReset, hardResetButton, roadsLayerMask, collisionLayerMask,
						  OnCarGround, OnCarNotGround))
};

}  // namespace game
