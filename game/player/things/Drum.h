#pragma once

#include <glm/glm.hpp>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/scene/LayerMask.h"
#include "game/core/kinds/ISoundEntity.h"
#include "game/core/kinds/IUsable.h"
#include "game/npc/mood/Stat.h"

namespace engine {
class SphereCollider;
}

namespace game {

// Music that makes everybody around it dance, those too who come while it plays.
class Drum : public engine::Component, public IUsable, public ISoundEntity {
public:
	bool canUsed = true;       // not while it plays
	float effectDuration = 2;  // seconds

	InteractableSprite GetInteractableSprite() const override { return InteractableSprite::Boombox; }
	UsableType Type() const override { return UsableType::Drum; }
	void Use(engine::Object& user) override;
	void ApplyNpcEffect(engine::Object& npc, engine::Object& user);
	void ResetEffect();

protected:
	void Enabled() override;
	void Frame() override;
	void Disabled() override;
	void TriggerEntered(engine::Collider& other) override;

private:
	engine::Routine RemoveEffect();

	engine::Asset<engine::Template> musicVfx;  // made for a reach of 1 m
	engine::LayerMask targetLayers;
	float effectRange = 5;  // metres
	float effectPower = 1;  // with 1 a stat is full at once
	Stat targetStat = Stat::Dance;
	engine::Ref<engine::Object> vfx;
	engine::Ref<engine::SphereCollider> sphereCollider;
	float currentTime = 0;  // since it began
	BOOST_DESCRIBE_CLASS(Drum, (engine::Component), (effectDuration), (),
						 (musicVfx, targetLayers, effectRange, effectPower, targetStat))
};

}  // namespace game
