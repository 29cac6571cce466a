/*
 * Remembers the people of the latest mission after it ends, so that they can stay until another
 * mission needs the same area.
 */
#include "game/missions/city/MissionNpcLocation.h"

#include "game/core/Statics.h"
#include "game/missions/Mission.h"

namespace game {
namespace {

const Statics::Cleaner missionNpcLocationCleaner([] { MissionNpcLocation::Get().Reset(); });

}  // namespace

MissionNpcLocation& MissionNpcLocation::Get() {
	static MissionNpcLocation instance;
	return instance;
}

void MissionNpcLocation::MoveIn(Area area, const Mission& mission) {
	if (!isActive) {
		// People in a different area stay where they are and are merely forgotten here.
		for (const auto& npc : npcControllers) {
			if (area == missionArea && npc) npc->Owner().SetActive(false);
		}
		npcControllers.clear();
		for (const auto& [id, npc] : mission.missionNpcsDictionary) {
			if (npc) npcControllers.emplace_back(npc->Get<NpcController>());
		}
		isActive = true;
	}
	// While the mission is active, a further call changes just the area.
	missionArea = area;
}

void MissionNpcLocation::ClearEvents() {
	for (const auto& event : events) {
		if (event) event->ClearEvent(true);
	}
	events.clear();
}

}  // namespace game
