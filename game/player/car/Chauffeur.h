#pragma once

#include <glm/glm.hpp>

#include <functional>

namespace game {

// Drives through the city as somebody with a gamepad does: along the streets, slower round the corners, and back a
// little from whatever stands in the way.
class Chauffeur {
public:
	// `wait`: lets the game go on for so many seconds.
	explicit Chauffeur(std::function<void(double)> wait) : Wait(std::move(wait)) {}

	// Until the player's car is within so many metres; false when that took too long, or when `enough` says so before.
	bool DriveTo(const glm::vec3& place, float within = 5, double seconds = 120,
				 const std::function<bool()>& enough = {});

private:
	// Steering from -1 to 1; gas, backwards below zero.
	void Steer(float right, float gas);
	void BackOff(float angle);  // degrees to the way that it is to go on
	void AskForTheStreet();

	std::function<void(double)> Wait;
};

}  // namespace game
