/*
 * Stops the player's movement while enabled and gives it back when disabled, but only if this
 * component holds it. The hold passes to another StandStill, if one is found, instead of being
 * given up.
 */
#include "game/ui/widgets/StandStill.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/player/PlayerControllor.h"
#include "game/start/WorldManager.h"

namespace game {

REGISTER_COMPONENT(StandStill);

void StandStill::Enabled() {
	if (!WorldManager::Instance || !WorldManager::Instance->Player()) return;
	// A player who is frozen already was stopped by something else, and must stay so afterwards.
	holds_ = !WorldManager::Instance->Player()->Frozen();
	if (holds_) WorldManager::Instance->DisablePlayerMovement();
}

void StandStill::Disabled() {
	if (!std::exchange(holds_, false) || !WorldManager::Instance) return;
	// Another screen may have opened over this one.
	if (auto* other = engine::World::Current().Find<StandStill>())
		other->holds_ = true;
	else
		WorldManager::Instance->EnablePlayerMovement();
}

}  // namespace game
