/*
 * Sends pooled sprites on two moves. SpawnUI spreads them around startPoint, Fly takes each to its
 * goal after a delay that grows with its index, and Arrive returns it to the pool, lets the
 * counter swell and tells the callbacks. Both moves are owned by this component.
 */
#include "game/ui/widgets/SpritePickupEffect.h"

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "game/ui/UIMaster.h"

namespace game {

REGISTER_COMPONENT(SpritePickupEffect);

void SpritePickupEffect::Created() {
	spriteObjectPool = std::make_unique<PrefabPool<engine::RectTransform>>(*spriteTemplate, spriteAmount, Owner());
	OnSoundEmitted.Add(this, [](Sounds sound) { UIMaster::Instance().PlaySound(sound); });
}

void SpritePickupEffect::SpawnUI(engine::Object* customStartPoint, engine::Object* customTarget,
								 engine::Object* parent) {
	if (!target && !customTarget) return;
	OnSoundEmitted(Sounds::StartSpriteEffect);
	const engine::Canvas* canvas = Owner().GetInParents<engine::Canvas>();
	// The radius is in canvas units but positions are not: at a scale factor of 2, 100 becomes
	// 200.
	const float radius = spreadRadius * (canvas ? canvas->ScaleFactor() : 1);
	for (int i = 0; i < spriteAmount; ++i) {
		engine::RectTransform& sprite = spriteObjectPool->Get();
		engine::Object& object = sprite.Owner();
		// A pooled sprite may come from an earlier flight, so parent, position and scale are set
		// anew.
		object.SetParent(parent ? parent : &Owner());
		object.SetPosition((customStartPoint ? customStartPoint : startPoint.Get())->Position());
		object.SetLocalScale(glm::vec3(1));
		const glm::vec3 place = startPoint->Position() + glm::vec3(engine::Random::InDisc() * radius, 0);
		MoveTo(object, place, spreadDuration)
			.With(engine::Ease::OutExpo)
			.OwnedBy(this)
			.Then([this, &sprite, i, customTarget = engine::Ref(customTarget)] { Fly(sprite, i, customTarget); });
	}
}

void SpritePickupEffect::Fly(engine::RectTransform& sprite, int index, engine::Ref<engine::Object> customTarget) {
	// Looked up only now, after the spreading: a custom target that has gone gives way to the
	// usual one.
	engine::Object* goal = customTarget ? customTarget : target;
	if (!goal) return spriteObjectPool->Release(sprite);  // the counter has gone meanwhile
	const engine::Ref<engine::Object> counter = customTarget ? customTarget : spriteTarget;
	MoveTo(sprite.Owner(), goal->Position(), moveDuration)
		.With(engine::Ease::InQuad)
		.After(Delay(index))
		.OwnedBy(this)
		.Then([this, &sprite, index, counter] { Arrive(sprite, index, counter); });
}

void SpritePickupEffect::Arrive(engine::RectTransform& sprite, int index, engine::Object* counter) {
	spriteObjectPool->Release(sprite);
	// With 10 sprites, index 3 has a delay of 0.15 s and a punch of 0.14 s. Index 0 comes out at
	// -0.01 and gives none.
	const float seconds = Delay(index) - 0.01f;
	// Only a counter at rest is punched, so swellings don't pile up; the end sets it to exactly 1
	// for the next test.
	if (counter && seconds > 0 && glm::length(counter->LocalScale() - 1.0f) < 1e-5f) {
		PunchScale(*counter, counter->LocalScale() * 0.2f, seconds).Then([counter] {
			counter->SetLocalScale(glm::vec3(1));
		});
	}
	// Delays grow with the index, so the first index lands first and the last one last. A single
	// sprite calls both.
	if (index == 0 && OnFirstReachEnd) OnFirstReachEnd();
	if (index == spriteAmount - 1 && OnLastReachEnd) OnLastReachEnd();
	OnSoundEmitted(Sounds::ReachEndSpriteEffect);
}

}  // namespace game
