#pragma once

#include "engine/session/NetworkBehaviour.h"

namespace engine {
class AudioSource;
}

namespace game::PropHunt {

// Looks for the others: catches whoever is in reach, and listens whether somebody is near.
class HunterController : public engine::NetworkBehaviour {
public:
	static HunterController* Own();  // of this machine's player; null when they hide

	float AttackSkill = 1;  // seconds until it can be used again
	float RadarSkill = 1;
	bool PlayersFound = false;
	NETWORKED(AttackSkill, RadarSkill, PlayersFound)
	void RPC_PlayAttackAnimation();
	void RPCRadarVisuals();
	void RPCMakeSound();
	float AttackPart() const { return AttackSkill / attackCooldownSeconds; }
	float RadarPart() const { return RadarSkill / radarCooldown; }

protected:
	void Spawned() override;
	void Tick(float seconds) override;
	void Frame() override;

private:
	void DetectPlayer();
	float RadarSize() const;

	float hurtSphereRaduis = 1.3f;  // metres
	float attackCooldownSeconds = 1;
	float radarCooldown = 6;
	float radarMaxSize = 6;      // metres
	float duration = 2.5f;       // seconds of a pulse
	float visualRemianTime = 2;  // seconds that its ring stays
	engine::Ref<engine::Object> radarVisuals;
	engine::Ref<engine::AudioSource> swing;
	engine::Ref<engine::AudioSource> pulse;
	engine::Ref<engine::AudioSource> audiosource;  // somebody is near
	float pulse_ = -1;                             // seconds since it began; none is seen below 0
	bool found_ = false;                           // somebody, by this pulse

	BOOST_DESCRIBE_CLASS(HunterController, (engine::NetworkBehaviour),
						 (RPC_PlayAttackAnimation, RPCRadarVisuals, RPCMakeSound), (),
						 (hurtSphereRaduis, attackCooldownSeconds, radarCooldown, radarMaxSize, duration,
						  visualRemianTime, radarVisuals, swing, pulse, audiosource))
};

}  // namespace game::PropHunt
