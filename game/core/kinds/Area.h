#pragma once

#include <boost/describe.hpp>

namespace game {

// The parts of the city. Authored data stores the numbers.
enum class Area { Any, Park, FoodStreet, ToolsStore, CarDealerShip, PlayerHouse, ShoppingStreet, Lobby };
BOOST_DESCRIBE_ENUM(Area, Any, Park, FoodStreet, ToolsStore, CarDealerShip, PlayerHouse, ShoppingStreet, Lobby)

}  // namespace game
