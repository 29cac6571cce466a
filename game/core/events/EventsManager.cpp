#include "game/core/events/EventsManager.h"

#include "game/core/Statics.h"

namespace game {

static const Statics::Cleaner cleaner([] { EventsManager::CameraEvents().UnsibscribeAll(); });

CameraEventSO& EventsManager::CameraEvents() {
	static CameraEventSO channel;
	return channel;
}

}  // namespace game
