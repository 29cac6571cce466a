/*
 * Passes a pedal press on as a global event, or logs a warning when there is no event system.
 */
#include "game/player/car/CarHaptics.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"

namespace game {

REGISTER_COMPONENT(CarHaptics);

void CarHaptics::CallCarPedal() {
	if (GlobalEventSystem::Instance)
		GlobalEventSystem::Instance->CallEvent(GEvent::CarPedal);
	else
		engine::Log::Warning("Global Event system missing");
}

}  // namespace game
