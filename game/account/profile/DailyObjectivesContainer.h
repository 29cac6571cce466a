#pragma once

#include <string_view>
#include <vector>

#include "engine/content/Content.h"
#include "game/account/profile/DailyObjective.h"

namespace game {

// All objectives that a day can bring.
class DailyObjectivesContainer {
public:
	std::vector<DailyObjective> dailyObjectives;

	// A new day's six, in the order in which the screen shows them.
	std::vector<DailyObjective> CreateDailyObjectives() const;
	// Begun afresh, and another one than those that the player has, as long as there is another.
	using Ids = std::vector<std::string>;
	DailyObjective FetchRandom(rules::DailyObjectiveType type, const Ids& taken) const;
	std::vector<DailyObjective> GetDailyObjectivesBasedOnType(rules::DailyObjectiveType type) const;
	const DailyObjective* TryGetDailyObjective(std::string_view id) const;

	// --- for developers, as JSON: all of them, or only how they stand
	void LogDailyObjectives() const;
	void LogDailyObjectiveData() const;

private:
	DailyObjective FetchSink(const Ids& taken) const;

	BOOST_DESCRIBE_CLASS(DailyObjectivesContainer, (), (dailyObjectives), (), ())
};

}  // namespace game

template <>
struct engine::AssetKind<game::DailyObjectivesContainer> : engine::RecordAsset<game::DailyObjectivesContainer> {
	static constexpr const char* Name = "objectives";
};
