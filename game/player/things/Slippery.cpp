#include "game/player/things/Slippery.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/kinds/ISlip.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(Slippery);

void Slippery::SetThrowableItem(Throwable* item) {
	throwable = item;
}

ThrowableType Slippery::GetThrowableType() const {
	return throwable ? throwable->throwableType : ThrowableType::None;
}

void Slippery::TriggerEntered(engine::Collider& other) {
	if (auto* walker = other.Owner().Get<ISlip>()) walker->Slip();
}

}  // namespace game
