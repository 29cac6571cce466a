#pragma once

#include "engine/content/Template.h"
#include "engine/tween/Curve.h"
#include "game/world/props/InteractablePropsNPC.h"

namespace engine {
class ParticleEffect;
}

namespace game {

// Turns and sprays water for a while when it is hit. People near it panic, and go on with wet feet.
class Sprinkler : public InteractablePropsNPC {
public:
	void Damage(engine::Object& attacker) override;

protected:
	void SetNpcState(NpcController* npc) override;
	void OnInteractableHit() override;
	void Frame() override;
	void Disabled() override;
	void TriggerEntered(engine::Collider& other) override;
	void TriggerLeft(engine::Collider& other) override;

private:
	void EndEffect();

	engine::Ref<engine::Object> topPart;
	engine::Ref<engine::Object> sprinklerEffect;
	engine::Asset<engine::Template> onFootVFX;
	std::vector<engine::Ref<engine::ParticleEffect>> waterVFX;
	engine::Curve curveRotate;
	float timeRotate = 5;    // seconds
	float rotateAngle = 15;  // degrees a second, by the speed and the curve
	float speedRotate = 2;
	int npcWaitTime = 2;  // seconds
	bool _isRotating = false;
	float _time = 0;  // left
	BOOST_DESCRIBE_CLASS(Sprinkler, (InteractablePropsNPC), (), (),
						 (topPart, sprinklerEffect, onFootVFX, waterVFX, curveRotate, timeRotate, rotateAngle,
						  speedRotate, npcWaitTime))
};

}  // namespace game
