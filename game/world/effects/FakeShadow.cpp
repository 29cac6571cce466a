/*
 * Casts a ray straight down from its owner each frame and lays a separate shadow object where it
 * hits, or hides it when nothing is in reach.
 */
#include "game/world/effects/FakeShadow.h"

#include "engine/base/Maths.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(FakeShadow);

void FakeShadow::Started() {
	scale = shadow->LocalScale();
	shadow->SetParent(nullptr);
}

void FakeShadow::Frame() {
	engine::Hit hit;
	const bool ground = engine::PhysicsWorld::Current().Raycast(Owner().Position(), -engine::Up, maxShadowDist, &hit);
	shadow->SetActive(ground);
	if (!ground) return;
	// With the default values, a hit at 1.5 of 3 metres gives 0.1 + 0.6 * 0.5 = 0.4.
	const float size = engine::Lerp(minSize, maxSize, hit.distance / maxShadowDist);
	shadow->SetPosition(hit.point);
	shadow->SetLocalScale({size, scale.y, size});
}

// It hangs on nothing that would take it along.
void FakeShadow::Destroyed() {
	if (shadow) shadow->Destroy();
}

}  // namespace game
