#pragma once

#include "engine/base/DateTime.h"
#include "rules/Catalogue.h"
#include "rules/Missions.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

// The stored records of what comes back every day or week.
namespace rules {

// Under "DailyGiftData".
struct DailyGiftData {
	engine::Utc claimedDate;
	engine::Utc claimedEnergyDate;
	std::vector<std::string> claimedGifts;  // names of DailyGiftTypes
	bool isDailyGiftClaimed = false;        // the free energy, too

	bool CanBeClaimed() const { return !isDailyGiftClaimed || claimedGifts.size() < 3; }
};
BOOST_DESCRIBE_STRUCT(DailyGiftData, (), (claimedDate, claimedEnergyDate, claimedGifts, isDailyGiftClaimed))

// The login streak; part of the answer of "GetPlayerXpData".
struct DailyLoginData {
	int currentDay = 0;
	engine::Utc activationDay;

	// A claim is open for a day from `activationDay` on, and for whoever is watching an advertisement at midnight.
	static constexpr std::chrono::minutes Grace{10};
	bool IsMissed(engine::Utc now) const { return activationDay + std::chrono::days(1) + Grace <= now; }
};
BOOST_DESCRIBE_STRUCT(DailyLoginData, (), (currentDay, activationDay))

// Under "CheckinData"; the boosts come from the inventory.
struct CheckInData {
	int numberOfCheckIns = 0;
	engine::Utc activationDay;
	std::vector<ItemInstance> boosts;
};
BOOST_DESCRIBE_STRUCT(CheckInData, (), (numberOfCheckIns, activationDay, boosts))

enum class DailyObjectiveType { Core, GameLoop, CoreMechanic, Earn, Sink, LootBox };
BOOST_DESCRIBE_ENUM(DailyObjectiveType, Core, GameLoop, CoreMechanic, Earn, Sink, LootBox)

// One entry of "DailyObjectives".
struct DailyObjectiveData {
	bool forceRefresh = false;
	std::string id;
	int progress = 0;
	int target = 0;
	int claimStatus = 0;  // -1 not achieved, 0 achieved, 1 claimed
	MissionDifficulty objectiveDifficulty = MissionDifficulty::Easy;
	DailyObjectiveType objectiveType = DailyObjectiveType::Core;

	void Reset() {
		progress = 0;
		forceRefresh = false;
		claimStatus = -1;
	}
};
BOOST_DESCRIBE_STRUCT(DailyObjectiveData, (),
					  (forceRefresh, id, progress, target, claimStatus, objectiveDifficulty, objectiveType))

// Under "WeeklyProgression".
struct WeeklyProgressionData {
	engine::Utc nextScheduleReset;
	int totalWeeklyPoints = 0;
	std::vector<int> claimedLootBoxesIndecies;
	bool forceDailyObjectivesRefresh = false;
	std::vector<int>
		owedLootBoxes;  // reached in an earlier week and not opened; one that was missed twice stands twice

	// `points`: what each chest needs.
	bool IsReached(int chest, const std::vector<int>& points) const;
	bool IsLootBoxAlreadyClaimed(int chest) const;
	bool IsOwed(int chest) const;
	bool CanOpen(int chest, const std::vector<int>& points) const;

	// Opens all that can be opened, and says which. After the last one the week begins anew.
	std::vector<int> Open(const std::vector<int>& points);
	// The Monday before, or this moment's.
	static engine::Utc BeginOfWeek(engine::Utc now);
	// A new week. What could be opened stays owed.
	void BeginWeek(const std::vector<int>& points);
};
BOOST_DESCRIBE_STRUCT(WeeklyProgressionData, (),
					  (nextScheduleReset, totalWeeklyPoints, claimedLootBoxesIndecies, forceDailyObjectivesRefresh,
					   owedLootBoxes))

}  // namespace rules
