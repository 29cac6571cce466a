#pragma once

#include <functional>
#include <memory>

#include "engine/content/Template.h"
#include "game/core/kinds/ISoundEntity.h"
#include "game/core/pools/PrefabPool.h"

namespace engine {
class RectTransform;
}

namespace game {

// Earnings to look at: a handful of small pictures bursts out and flies, one after the other, into a counter.
class SpritePickupEffect : public engine::Component, public ISoundEntity {
public:
	// Each may be null: then the effect's own places hold. The burst is always around its own start.
	void SpawnUI(engine::Object* customStartPoint = nullptr, engine::Object* customTarget = nullptr,
				 engine::Object* parent = nullptr);

	std::function<void()> OnFirstReachEnd;
	std::function<void()> OnLastReachEnd;

protected:
	void Created() override;

private:
	void Fly(engine::RectTransform& sprite, int index, engine::Ref<engine::Object> customTarget);
	void Arrive(engine::RectTransform& sprite, int index, engine::Object* counter);
	float Delay(int index) const { return static_cast<float>(index) / (2 * static_cast<float>(spriteAmount)); }

	engine::Asset<engine::Template> spriteTemplate;
	std::unique_ptr<PrefabPool<engine::RectTransform>> spriteObjectPool;
	engine::Ref<engine::Object> startPoint;
	engine::Ref<engine::Object> target;
	engine::Ref<engine::Object> spriteTarget;  // swells with each that arrives at `target`
	int spriteAmount = 10;
	float spreadRadius = 100;  // units of the canvas
	float spreadDuration = 0.45f;
	float moveDuration = 1;
	BOOST_DESCRIBE_CLASS(SpritePickupEffect, (engine::Component), (), (),
						 (spriteTemplate, startPoint, target, spriteTarget, spriteAmount, spreadRadius, spreadDuration,
						  moveDuration))
};

}  // namespace game
