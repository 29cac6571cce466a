#pragma once

#include <boost/describe.hpp>

namespace game {

// Gems, money, skip-its and followers, as analytics know them.
enum class CurrencyCode { GM, MN, SK, FO };
BOOST_DESCRIBE_ENUM(CurrencyCode, GM, MN, SK, FO)

}  // namespace game
