#pragma once

#include <boost/describe.hpp>

namespace game {

// The parts of the store, as they follow each other.
enum class StoreSection { Offers, LootBoxes, Cosmetics, DailyGift, Boosters, Resources };
BOOST_DESCRIBE_ENUM(StoreSection, Offers, LootBoxes, Cosmetics, DailyGift, Boosters, Resources)

}  // namespace game
