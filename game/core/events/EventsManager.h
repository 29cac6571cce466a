#pragma once

#include "game/core/events/CameraEventSO.h"

namespace game {

// Holds the channels through which all parts of the game speak with what none of them knows.
class EventsManager {
public:
	static CameraEventSO& CameraEvents();
};

}  // namespace game
