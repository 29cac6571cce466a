#pragma once

#include <boost/describe.hpp>

#include <string>

namespace game {

struct CarShopItem {
	std::string Name;
	std::string address;  // the car's id in the catalogue and in the profile
	int price = 0;        // money
	std::string spriteAddress;
	int level = 0;  // of the player
};
BOOST_DESCRIBE_STRUCT(CarShopItem, (), (Name, address, price, spriteAddress, level))

}  // namespace game
