#include "game/player/things/ThrowableSlowly.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/kinds/IPaintable.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcGait.h"

namespace game {

REGISTER_COMPONENT(ThrowableSlowly);

void ThrowableSlowly::Touched(const engine::Contact& contact) {
	auto* npc = _isThrown ? Met(contact).Get<NpcController>() : nullptr;
	if (npc) Run(SlowDown(npc));
	PaintBucket::Touched(contact);
}

engine::Routine ThrowableSlowly::SlowDown(engine::Ref<NpcController> npc) {
	// The first frame comes after the blow, so that they lie on the ground already.
	co_await engine::Until([this, &npc] { return !npc || (!npc->Life().isKnocked && !_isThrown); });
	// Who is slow already would remember the slow pace as their own.
	if (!npc || npc->Gait->IsSlowedDown()) co_return;
	slowed_.push_back(npc);
	npc->Gait->SetSpeedEffect(speed, animationSpeed);
	co_await engine::Seconds(duration);
	std::erase(slowed_, npc);
	Free(npc);
}

void ThrowableSlowly::Free(NpcController* npc) {
	// Whoever has left the street meanwhile has lost it there.
	if (!npc || !npc->Gait->IsSlowedDown()) return;
	CleanAll(npc->Owner());
	npc->Gait->StopSpeedEffect();
}

void ThrowableSlowly::Disabled() {
	for (const auto& npc : std::exchange(slowed_, {})) Free(npc);
	PaintBucket::Disabled();
}

}  // namespace game
