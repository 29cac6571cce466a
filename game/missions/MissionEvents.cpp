/*
 * Answers whether the mission on the same object still runs; without a mission it doesn't.
 */
#include "game/missions/MissionEvents.h"

#include "engine/scene/ClassInfo.h"
#include "game/missions/Mission.h"

namespace game {

REGISTER_COMPONENT(MissionEvents);

bool MissionEvents::IsRunning() const {
	const auto* mission = Get<Mission>();
	return mission && !mission->IsOver();
}

}  // namespace game
