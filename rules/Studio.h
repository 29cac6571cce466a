#pragma once

#include "engine/base/DateTime.h"
#include "rules/Career.h"

#include <boost/describe.hpp>

#include <optional>
#include <vector>

// The studio earns while the player is away, and grows for money. Pure arithmetic; the game and its backend must come
// to the same numbers.
namespace rules {

// What an upgrade requires, or what it brings.
enum class StudioFlags {
	StudioLevel = 1,
	TeamLevel,
	EditorNumber,
	MeetAndGreatLevel,
	ClipCount,
	VideoStorage,
	DrawChanceLevel,
	GenRate,
	GenAmount,
	PlayerLevel,
	InfPoint,
	CheckIn,
	Cash
};
BOOST_DESCRIBE_ENUM(StudioFlags, StudioLevel, TeamLevel, EditorNumber, MeetAndGreatLevel, ClipCount, VideoStorage,
					DrawChanceLevel, GenRate, GenAmount, PlayerLevel, InfPoint, CheckIn, Cash)

struct StudioFloat {
	StudioFlags flag = StudioFlags::StudioLevel;
	float value = 0;
};
BOOST_DESCRIBE_STRUCT(StudioFloat, (), (flag, value))

// Rows by the level, or number of editors, that there is before the upgrade. A missing row asks and brings nothing.
using StudioTable = std::vector<std::vector<StudioFloat>>;

struct StudioTables {
	StudioTable LevelUpRequirments;
	StudioTable studioLevelupRewards;
	StudioTable ManagerRequirments;
	StudioTable ManagerRewards;
	StudioTable EditorNumberRewards;
};
BOOST_DESCRIBE_STRUCT(StudioTables, (),
					  (LevelUpRequirments, studioLevelupRewards, ManagerRequirments, ManagerRewards,
					   EditorNumberRewards))

struct StudioForumlas {
	// Money for each minute away, and the most that gathers.
	static float CalculateGeneratedCoinsPerMin(int studioLevel, const IdleGenData& data = {});
	static float GetStudioGenCap(int studioLevel, const IdleGenData& data = {});
	// What has gathered since the last claim.
	static int GetTotalGenerated(const StudioData& studio, int level, engine::Utc now);

	// From when the studio would have had to earn at the next level's rate to have earned the same.
	static engine::Utc CalculateGeneratedTimeOnRate(const StudioData& studio, int level, engine::Utc now);
	// From when on a full studio goes on from its old limit; empty when it isn't full.
	static std::optional<engine::Utc> CalculateGeneratedTimeOnCap(const StudioData& studio, int level, engine::Utc now);

	// The level, or the number of editors, that is bought.
	static int GetStudioLevelUpCost(int level, const StudioUpgradeData& data = {});
	static int GetManagerLevelUpCost(int level, const StudioUpgradeData& data = {});
	static int GetEditorHireCost(int editors, const StudioUpgradeData& data = {});

	static bool RequirmentMet(const StudioFloat& requirement, const StudioData& studio, int playerLevel);
	// What a row of a reward table brings, read while the studio still has its old level. Returns money to be paid.
	static int Grow(StudioData& studio, VideoEditorData& editor, const StudioTable& table, int row, engine::Utc now);
	// The same of a single reward.
	static int StudioRewardReader(StudioData& studio, VideoEditorData& editor, const StudioFloat& reward,
								  engine::Utc now);
	// Every entry of the row is met.
	static bool RequirmentsMet(const StudioTable& table, int row, const StudioData& studio, int playerLevel);
};

}  // namespace rules
