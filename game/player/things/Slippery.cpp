/*
 * Fells a walker that enters the trigger and notes the time, so that the same walker is spared for
 * a while. The notes are cleared whenever the patch is enabled.
 */
#include "game/player/things/Slippery.h"

#include "engine/base/Clock.h"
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
	auto* walker = other.Owner().Get<ISlip>();
	if (!walker || HasJustFelled(other.Owner())) return;
	felled_.push_back({&other.Owner(), engine::Clock::Now()});
	walker->Slip();
}

bool Slippery::HasJustFelled(const engine::Object& walker) {
	constexpr double Spares = 10;  // seconds
	// Old notes go before the search. Felled at second 100, a walker is spared up to 110 and can
	// fall again after it; entering in between doesn't prolong this, as nothing new is noted.
	std::erase_if(felled_, [](const Felled& one) { return engine::Clock::Now() - one.at > Spares; });
	return std::ranges::find(felled_, &walker, [](const Felled& one) { return one.walker.Get(); }) != felled_.end();
}

}  // namespace game
