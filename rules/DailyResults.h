/*
 * Plain answer records, each described to Boost.Describe by the list behind it. A new member must
 * be added to that list too, or reflection does not see it.
 */
#pragma once

#include <boost/describe.hpp>

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "rules/Awards.h"
#include "rules/Daily.h"
#include "rules/Results.h"

// What the day's gifts, objectives and spots answer.
namespace rules {

// Its members begin with small letters, unlike those of the other answers here, and are described
// under that spelling.
struct ClaimDailyObjectiveResult {
	int responseCode = 0;
	std::string message;
};
BOOST_DESCRIBE_STRUCT(ClaimDailyObjectiveResult, (), (responseCode, message))

struct DailyObjectiveResultBase {
	int ResponseCode = 0;
	std::string Message;
	std::vector<DailyObjectiveData> DailyObjectives;
	RequestsBase Request;
};
BOOST_DESCRIBE_STRUCT(DailyObjectiveResultBase, (), (ResponseCode, Message, DailyObjectives, Request))

struct CheckinRewardResult {
	int ResponseCode = 0;
	std::string Message;
	// Empty means no check-in data at all, which differs from a record with zero check-ins.
	std::optional<CheckInData> checkInData;
};
BOOST_DESCRIBE_STRUCT(CheckinRewardResult, (), (ResponseCode, Message, checkInData))

struct DailyLoginRewardsResult {
	int ResponseCode = 0;
	std::string Message;
	DailyLoginData dailyLoginData;
	Award award;
};
BOOST_DESCRIBE_STRUCT(DailyLoginRewardsResult, (), (ResponseCode, Message, dailyLoginData, award))

}  // namespace rules
