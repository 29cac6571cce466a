#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

#include <optional>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/core/IApplication.h"
#include "game/core/INotifier.h"

namespace engine {
class Car;
}

namespace game {

class PlayerControllor;

// Brings the player's car to the nearest street: when they call it with the phone, and when it is stuck.
class CallCar : public engine::Component, public IApplication, public INotifier {
public:
	// Whenever there is another car. The follower may be missing.
	void Init(PlayerControllor* newPlayer, engine::Object* newFollower, engine::Car* newCar);

	// Only for a player on foot. A car that is in the picture already is only pointed at.
	void StartCallCar();
	// Only for a car that stands still.
	void RepositionCar();

	// Beside the pavement that is nearest to the place, along the street, where there is room.
	void ParkNear(engine::Car& parked, const glm::vec3& place) const;

	bool HasNotifcation() override { return false; }

private:
	engine::Task<> Summon();
	glm::vec3 GetOffsetPosition(const glm::vec3& place) const;
	bool IsOnStreet(const glm::vec3& place) const;
	std::optional<glm::vec3> FindParking(const glm::vec3& place) const;
	struct Pose {
		glm::vec3 place;
		glm::quat rotation;
	};
	std::optional<Pose> PoseAt(const glm::vec3& place, const engine::Car& parked) const;
	Pose GoOnAlong(const Pose& pose, const engine::Car& parked) const;
	bool IsAtKerb(const Pose& pose, float width) const;
	bool IsFree(const Pose& pose, const engine::Car& parked) const;
	void MakeRoom(const engine::Car& parked) const;

	engine::Ref<engine::Object> player;
	engine::Ref<engine::Object> follower;
	engine::Ref<engine::Car> car;
	bool canCallCar = true;       // none is on its way
	float distanceStreet = 50;    // metres; how far a street may be
	float distanceWalkable = 20;  // metres; how far a kerb may be
	float carSpeedCheck = 0.2f;   // m/s; a faster car isn't stuck
	float offset = 3.5f;          // metres between the player and the car
	int delay = 100;              // milliseconds that the car is away
	BOOST_DESCRIBE_CLASS(CallCar, (engine::Component), (StartCallCar, RepositionCar, IsLocked), (),
						 (distanceStreet, distanceWalkable, carSpeedCheck, offset, delay))
};

}  // namespace game
