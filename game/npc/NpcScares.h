#pragma once

#include <glm/glm.hpp>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/NpcAction.h"

namespace engine {
class ParticleEffect;
class RigidBody;
}  // namespace engine

namespace game {

class Effect;
class NpcController;

// What drives a person off: the player's car, water and smells. Durations are in seconds.
class NpcScares : public engine::Component {
public:
	void Update();  // once a frame
	void Reset();   // for another life
	void BreakFree();

	// --- a car with the player in it
	void CarComes(engine::Object& car);  // near
	void CarHits(engine::Object& car);
	void CarMisses() { CarIsHitting = false; }
	void CarLeaves() { CarIsHitting = CarIsNear = false; }
	bool IsCarNear() const { return CarIsNear; }
	bool IsCarHitting() const { return CarIsHitting; }  // it comes straight on
	engine::Object* AvoidedCar() const { return CarToAvoid; }

	// --- water and smells
	bool IsHeld() const { return inSpecialOverride; }  // by a smell
	Effect* HeldBy() const { return effect; }
	void SetVFXOnFoot(engine::ParticleEffect* vfx);
	engine::Task<> RunFromSprinkler(int duration);
	engine::Task<> RunFromEffect(engine::Ref<Effect> sourceEffect, NpcAction npcAction, int duration,
								 const engine::Template* vfx);
	engine::Task<> RunFromEffectTutorial(NpcAction npcAction, int duration, glm::vec3 position,
										 const engine::Template* vfx);
	void EndEffect();

protected:
	void Created() override;

private:
	void CheckCarThreat();
	void MakeWay();
	engine::Task<bool> StandAndWaitIdle();  // whether it was sitting
	void StepOnFoot();
	void AttachOnFoot(const engine::Template* vfx);

	engine::Ref<NpcController> npc_;

	bool CarIsNear = false;
	bool CarIsHitting = false;
	engine::Ref<engine::Object> CarToAvoid;
	engine::Ref<engine::RigidBody> CarRB;
	float threatAngle = 20;  // degrees
	float threatCheckRate = 0.1f;
	float threatCheckCooldown = 0;
	float timetoHitThreshold = 2;

	bool inSpecialOverride = false;
	engine::Ref<Effect> effect;
	engine::Ref<engine::ParticleEffect> onFootVFX;
	float vfxOnFootCooldown = 0.25f;
	float currentVfxOnFootTime = 0;

	BOOST_DESCRIBE_CLASS(NpcScares, (engine::Component), (), (), ())
};

}  // namespace game
