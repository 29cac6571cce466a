/*
 * Passes the events of one Throwable on to the global event system, with the event's number and
 * the name of the thing's object.
 */
#include "game/player/things/ThrowableEventHooker.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(ThrowableEventHooker);

void ThrowableEventHooker::Created() {
	if (!throwable) throwable = Get<Throwable>();
	throwable->ItemPicked.Add(this, [this] { Tell(GEvent::ObjectPickup); });
	// Throwable::Drop raises ItemThrown as well, so a mere drop is also told as ObjectThrown.
	throwable->ItemThrown.Add(this, [this] { Tell(GEvent::ObjectThrown); });
}

void ThrowableEventHooker::Tell(GEvent event) const {
	GlobalEventSystem::Instance->CallEvent(
		event, {.intData = static_cast<int>(event), .stringData = throwable->Owner().Name()});
}

}  // namespace game
