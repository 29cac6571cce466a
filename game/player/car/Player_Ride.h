#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"

namespace engine {
class Car;
}

namespace game {

class PlayerControllor;
class PlayerDetector;

// Lets the player get into the car beside them. From then on the character is hidden and travels along.
class Player_Ride : public engine::Component {
public:
	engine::Event<const glm::vec3&> CarFound;  // where it stands
	engine::Event<> NoCarFound;

	bool inCar = false;
	// Into the one that was found last.
	void RideCar();

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;
	void Frame() override;

private:
	void CheckForCar();
	bool IsAhead(const glm::vec3& place) const;

	engine::Ref<PlayerControllor> _playerControllor;
	engine::Ref<PlayerDetector> _playerDetector;
	engine::Ref<engine::Car> _car;
	bool _isCarInRange = false;
	BOOST_DESCRIBE_CLASS(Player_Ride, (engine::Component), (), (), ())
};

}  // namespace game
