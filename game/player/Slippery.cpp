/*
 * Makes whatever has an ISlip slip as it enters the trigger, and tells the linked throwable's
 * type, or None without one.
 */
#include "game/player/Slippery.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/ISlip.h"
#include "game/player/Throwable.h"

namespace game {

REGISTER_COMPONENT(Slippery);

ThrowableType Slippery::GetThrowableType() const {
	return throwable ? throwable->throwableType : ThrowableType::None;
}

void Slippery::TriggerEntered(engine::Collider& other) {
	if (auto* walker = other.Owner().Get<ISlip>()) walker->Slip();
}

}  // namespace game
