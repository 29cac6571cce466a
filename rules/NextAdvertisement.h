#pragma once

#include "engine/base/DateTime.h"

#include <boost/describe.hpp>

namespace rules {

// From when on an advertisement counts, as nobody may watch any number of them: for a reward, and for energy.
struct NextAdvertisement {
	int responseCode = 0;
	engine::Utc reward;
	engine::Utc energy;
};
BOOST_DESCRIBE_STRUCT(NextAdvertisement, (), (responseCode, reward, energy))

}  // namespace rules
