/*
 * Finds written missions by id and gives them these ids when the list is read.
 */
#include "game/missions/MissionList.h"

#include "engine/base/Log.h"
#include "game/missions/MissionTaskKinds.h"

namespace game {

REGISTER_ASSET(MissionList);

int MissionList::IndexOf(const std::string& missionId) const {
	const auto found =
		std::ranges::find_if(missions, [&](const auto& mission) { return mission->_missionId == missionId; });
	return found == missions.end() ? -1 : static_cast<int>(found - missions.begin());
}

void MissionList::LogMissionDataAsJson(int missionDataIndex) const {
	const auto& mission = missions.at(static_cast<std::size_t>(missionDataIndex));
	engine::Log::Info("{}", engine::ToJsonText(*mission, {.enumNames = true}));
}

}  // namespace game

void engine::AssetKind<game::MissionList>::Read(const Json& json, game::MissionList& list) {
	ReadJson(json, list, {.strict = true});
	const auto number = [](game::MissionList::Missions& missions, std::string_view prefix) {
		// Ids are set after reading and replace any in the JSON. The third tutorial mission
		// becomes "OB_M_2"; both "OB" prefixes are what IsTutorial() looks for. Inserting a
		// mission shifts the ids of those behind it, and with them whatever was stored by id.
		for (std::size_t i = 0; i < missions.size(); ++i) missions[i]->_missionId = fmt::format("{}{}", prefix, i);
	};
	number(list.missions, "M_");
	number(list.tutorialMissions, "OB_M_");
	number(list.firstOnBoardingMissions, "OB_F_");
}
