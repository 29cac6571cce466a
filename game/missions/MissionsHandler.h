#pragma once

#include "engine/base/Event.h"

namespace game {

class Mission;

// Tells how missions end.
struct MissionsHandler {
	static inline engine::Event<Mission*, float> MissionEnded;  // with success, after so many seconds
	static inline engine::Event<Mission*> MissionAbandoned;
};

}  // namespace game
