/*
 * Moves one smell, stinkEffect, between the thing and whoever carries it, and gives people hit by
 * a throw a smell of their own. Pick, Drop and Throw change the parent of stinkEffect. A hit
 * starts the routine Stink, which keeps an entry in carriers_ from the hit until the smell is
 * over. Free undoes what was done to one person, whether the time ran out or Disabled cut it
 * short.
 */
#include "game/player/things/ThrowableStink.h"

#include "engine/physics/CapsuleCollider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/pools/PooledGameObject.h"
#include "game/npc/NpcController.h"
#include "game/player/things/StinkEffect.h"
#include "game/sound/VFXManager.h"

namespace game {

REGISTER_COMPONENT(ThrowableStink);

// Nobody smells it before it is touched.
void ThrowableStink::Enabled() {
	Throwable::Enabled();
	if (stinkEffect && !isPicked) stinkEffect->Owner().SetActive(false);
}

void ThrowableStink::Pick(engine::Object& owner) {
	Throwable::Pick(owner);
	if (stinkEffect) stinkEffect->Owner().SetActive(true);
	TakeSmellTo(Owner().Root());
}

void ThrowableStink::Drop() {
	TakeSmellTo(Owner());
	Throwable::Drop();
}

void ThrowableStink::Throw(const glm::vec3& initialVelocity) {
	TakeSmellTo(Owner());
	Throwable::Throw(initialVelocity);
}

void ThrowableStink::TakeSmellTo(engine::Object& place) {
	if (!stinkEffect) return;
	engine::Object& smell = stinkEffect->Owner();
	smell.SetParent(&place, false);
	// Set after the new parent, since a local position counts from it.
	smell.SetLocalPosition(glm::vec3(0));
	smell.SetRotation({1, 0, 0, 0});
}

void ThrowableStink::Touched(const engine::Contact& contact) {
	auto* npc = _isThrown ? Met(contact).Get<NpcController>() : nullptr;
	if (npc) Run(Stink(npc));
	Throwable::Touched(contact);
}

engine::Routine ThrowableStink::Stink(engine::Ref<NpcController> npc) {
	const auto known = std::find_if(carriers_.begin(), carriers_.end(), [&](const Carrier& c) { return c.npc == npc; });
	if (known != carriers_.end()) co_return;  // the second touch of the same throw
	carriers_.push_back({npc, nullptr});
	// They can't run from themselves.
	SetMeets(*npc, false);
	if (stinkEffect && stinkEffect->Holds(npc)) stinkEffect->EndEffect(npc);
	co_await engine::Until([this, &npc] { return !npc || (!npc->Life().isKnocked && !_isThrown); });
	// Looked up again at each use: during the waits other hits may add or remove entries, and an
	// iterator from before would no longer be valid.
	const auto own = [&] {
		return std::find_if(carriers_.begin(), carriers_.end(), [&](const Carrier& c) { return c.npc == npc; });
	};
	// Without a cloud_ or a VFXManager there is no wait, and the entry is freed at once.
	if (npc && cloud_ && VFXManager::Instance) {
		engine::Object& smell = VFXManager::Instance->GetEffect(*cloud_);
		smell.SetParent(&npc->Owner(), false);
		smell.SetLocalPosition(glm::vec3(0));
		smell.SetRotation({1, 0, 0, 0});
		if (auto* cloud = smell.Get<StinkEffect>(); cloud && npc->npcCollider)
			smell.Get<engine::Collider>()->Ignore(*npc->npcCollider);
		own()->smell = &smell;
		co_await engine::Seconds(duration);
	}
	// Copied, because a reference to the entry would dangle after the erase, before Free can use
	// it.
	const Carrier carrier = *own();
	carriers_.erase(own());
	Free(carrier);
}

void ThrowableStink::Free(const Carrier& carrier) {
	if (carrier.npc) SetMeets(*carrier.npc, true);
	// With somebody who has left the street it is on its way to others already.
	if (!carrier.smell || !carrier.npc || carrier.smell->Parent() != &carrier.npc->Owner()) return;
	carrier.smell->SetActive(false);
	// It belongs to nobody while it waits.
	carrier.smell->SetParent(nullptr);
}

void ThrowableStink::SetMeets(NpcController& npc, bool meets) {
	auto* reach = stinkEffect ? stinkEffect->Get<engine::Collider>() : nullptr;
	if (reach && npc.npcCollider) reach->Ignore(*npc.npcCollider, !meets);
}

void ThrowableStink::Disabled() {
	for (const Carrier& carrier : std::exchange(carriers_, {})) Free(carrier);
	Throwable::Disabled();
}

}  // namespace game
