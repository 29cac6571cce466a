#pragma once

#include <memory>
#include <string>

#include "game/core/events/GEvent.h"
#include "rules/Daily.h"

namespace game {

// A small goal for a day: so many events of one kind.
struct DailyObjective {
	GEvent gEvent = GEvent::RideCar;
	std::string description;  // key in "MissionStrings"
	std::shared_ptr<rules::DailyObjectiveData> dailyObjectiveData = std::make_shared<rules::DailyObjectiveData>();
};
BOOST_DESCRIBE_STRUCT(DailyObjective, (), (gEvent, description, dailyObjectiveData))

}  // namespace game
