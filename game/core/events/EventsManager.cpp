/*
 * Builds the one camera channel at its first use and registers its clean-up with Statics.
 */
#include "game/core/events/EventsManager.h"

#include "game/core/Statics.h"

namespace game {

static const Statics::Cleaner eventsManagerCleaner([] { EventsManager::CameraEvents().UnsibscribeAll(); });

CameraEventSO& EventsManager::CameraEvents() {
	static CameraEventSO channel;
	return channel;
}

}  // namespace game
