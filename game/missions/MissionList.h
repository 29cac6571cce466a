#pragma once

#include "engine/content/Content.h"
#include "game/missions/MissionData.h"
#include "game/missions/offers/RandomMissionGeneratorData.h"

namespace game {

// All missions that were written by hand.
struct MissionList {
	using Missions = std::vector<std::shared_ptr<MissionData>>;
	Missions missions;                 // of every day
	Missions tutorialMissions;         // of the first days in the city
	Missions firstOnBoardingMissions;  // of the first walk, led by the introduction
	RandomMissionGeneratorData randomMissionData;

	// The position in `missions`; -1 when there is none.
	int IndexOf(const std::string& missionId) const;
	// For developers: one of `missions`, as it was read.
	void LogMissionDataAsJson(int missionDataIndex) const;

	BOOST_DESCRIBE_CLASS(MissionList, (), (missions, tutorialMissions, firstOnBoardingMissions, randomMissionData), (),
						 ())
};

}  // namespace game

template <>
struct engine::AssetKind<game::MissionList> {
	static constexpr auto Name = "missions";
	// Gives the missions their ids, by their place in the list.
	static void Read(const Json& json, game::MissionList& list);
};
