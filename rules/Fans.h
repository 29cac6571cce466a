#pragma once

#include "engine/base/DateTime.h"
#include "rules/Career.h"

// When fans come to meet the player, and how many.
namespace rules {

struct Fans {
	// Some crowds come unasked, others have an appointment; each kind has periods of its own.
	static constexpr std::chrono::hours UnscheduledPeriod{12};
	static constexpr std::chrono::hours ScheduledPeriod{24};
	static constexpr int UnscheduledTakes = 2;  // crowds that may be met in a period
	static constexpr int OfACrowd = 3;          // at least
	static constexpr int MostOfACrowd = 5;
	static constexpr int UnscheduledLevel = 1;  // from which they come
	static constexpr int ScheduledLevel = 2;

	static bool IsUnscheduledOver(const MeetAndGreetData& data, engine::Utc now) {
		return now - data.activateUnscheduledDate >= UnscheduledPeriod;
	}
	static bool IsScheduledOver(const MeetAndGreetData& data, engine::Utc now) {
		return now - data.activateScheduledDate >= ScheduledPeriod;
	}
	// With an appointment, in one period. Each further level brings one.
	static int Scheduled(int meetAndGreetLevel) { return OfACrowd + std::max(0, meetAndGreetLevel - ScheduledLevel); }
};

}  // namespace rules
