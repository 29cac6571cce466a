#pragma once

#include <boost/describe.hpp>

namespace game {

// The views that the game switches between.
enum class CameraIDs {
	Start,
	PlayerOut,
	Car,
	PCArea,
	RecordingArea,
	LivingRoom,
	Bedroom,
	Overall,
	Kitchen,
	Garage,
	Lobby,
	CarDealership
};
BOOST_DESCRIBE_ENUM(CameraIDs, Start, PlayerOut, Car, PCArea, RecordingArea, LivingRoom, Bedroom, Overall, Kitchen,
					Garage, Lobby, CarDealership)

}  // namespace game
