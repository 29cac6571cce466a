/*
 * Keeps the week's chests: points make them reachable, Open hands them out, and BeginWeek carries
 * unopened ones over as owed. Neither changes nextScheduleReset.
 */
#include "rules/Daily.h"

#include <algorithm>
#include <utility>

namespace rules {

namespace {

bool Contains(const std::vector<int>& chests, int chest) {
	return std::ranges::find(chests, chest) != chests.end();
}

}  // namespace

engine::Utc WeeklyProgressionData::BeginOfWeek(engine::Utc now) {
	const auto day = std::chrono::floor<std::chrono::days>(now);
	// The weekday difference wraps to 0..6, so a Sunday goes back six days. The result is
	// midnight.
	return day - (std::chrono::weekday(day) - std::chrono::Monday);
}

bool WeeklyProgressionData::IsReached(int chest, const std::vector<int>& points) const {
	// An index outside the list, negative ones included, throws std::out_of_range.
	return totalWeeklyPoints >= points.at(static_cast<std::size_t>(chest));
}

bool WeeklyProgressionData::IsLootBoxAlreadyClaimed(int chest) const {
	return Contains(claimedLootBoxesIndecies, chest);
}

bool WeeklyProgressionData::IsOwed(int chest) const {
	return Contains(owedLootBoxes, chest);
}

bool WeeklyProgressionData::CanOpen(int chest, const std::vector<int>& points) const {
	return IsOwed(chest) || (IsReached(chest, points) && !IsLootBoxAlreadyClaimed(chest));
}

std::vector<int> WeeklyProgressionData::Open(const std::vector<int>& points) {
	// Emptied first, so that CanOpen below judges by this week's points alone. With needs {10, 20,
	// 30}, 25 points and chest 0 owed, the answer is {0, 0, 1}.
	std::vector<int> opened = std::exchange(owedLootBoxes, {});
	for (int chest = 0; chest < static_cast<int>(points.size()); ++chest) {
		if (!CanOpen(chest, points)) continue;
		claimedLootBoxesIndecies.push_back(chest);
		opened.push_back(chest);
	}
	if (claimedLootBoxesIndecies.size() == points.size()) BeginWeek(points);
	return opened;
}

void WeeklyProgressionData::BeginWeek(const std::vector<int>& points) {
	// Must run before the points and claims are cleared, as IsReached and the claim check read
	// them.
	for (int chest = 0; chest < static_cast<int>(points.size()); ++chest) {
		if (IsReached(chest, points) && !IsLootBoxAlreadyClaimed(chest)) owedLootBoxes.push_back(chest);
	}
	totalWeeklyPoints = 0;
	claimedLootBoxesIndecies.clear();
}

}  // namespace rules
