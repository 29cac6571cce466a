/*
 * Flies forward each frame until it touches something or its time runs out; both ends go through
 * ReturnToPool. What can be damaged is hurt and then painted, while the hit effect shows on
 * anything. Being enabled refills the time, so a bullet can be used again.
 */
#include "game/world/props/PaintBullet.h"

#include "engine/base/Clock.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Contact.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/IPaintable.h"
#include "game/core/pools/PooledGameObject.h"
#include "game/npc/NpcController.h"
#include "game/sound/VFXManager.h"

namespace game {

REGISTER_COMPONENT(PaintBullet);

void PaintBullet::Frame() {
	curretTime -= engine::Clock::Delta();
	// At the default 5 m/s for 3 s it gets about 15 m far.
	Owner().SetPosition(Owner().Position() + Owner().Forward() * speed * engine::Clock::Delta());
	if (curretTime <= 0) ReturnToPool();
}

void PaintBullet::Touched(const engine::Contact& contact) {
	if (!Owner().IsActive()) return;  // met two things in one moment
	// A collider may be just one part of a figure, so the components are looked for on the body's
	// owner first.
	const engine::RigidBody* body = contact.other.Body();
	engine::Object& met = body ? body->Owner() : contact.other.Owner();
	if (auto* hurt = met.Get<IDamagable>()) {
		// Sent before the damage, so listeners meet the NPC as it was before this bullet hurt it.
		if (auto* npc = met.Get<NpcController>())
			GlobalEventSystem::Instance->CallEvent(GEvent::BulletHit,
												   {.stringData = npc->Life().npcId, .npcController = npc});
		hurt->Damage(Owner());
		PaintAll(met, color);
	}
	VFXManager::Show(hitVfx, contact.point);
	ReturnToPool();
}

void PaintBullet::ReturnToPool() {
	if (auto* pooled = Get<PooledGameObject>()) pooled->Release = true;
	Owner().SetActive(false);
}

}  // namespace game
