#pragma once

namespace game {

// Teaches the driver to play in the city:
//   near 20          tells who and what is within so many metres, the nearest first
//   arrow            tells where the arrow of the mission leads
//   hand             tells what the pointing hand is at, and where on the screen
//   walk 12.5 -30    to this place, with the stick, round what stands in the way
//   drive 12.5 -30   the same in the car
//   throw 12.5 -30   what the player holds, towards this place
class CitySteps {
public:
	static void Teach();
};

}  // namespace game
