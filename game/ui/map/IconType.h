#pragma once

#include <boost/describe.hpp>

namespace game {

// What an icon of the city's map stands for. Content names them, and their numbers stay.
enum class IconType {
	Mission,
	Home,
	Custom,
	Park,
	Player,
	Car,
	ToolShop,
	CarPark,
	CarDealer,
	FoodStreet,
	Lobby,
	Checkin,
	MeetAndGreet,
	CheckinDone
};
BOOST_DESCRIBE_ENUM(IconType, Mission, Home, Custom, Park, Player, Car, ToolShop, CarPark, CarDealer, FoodStreet, Lobby,
					Checkin, MeetAndGreet, CheckinDone)

}  // namespace game
