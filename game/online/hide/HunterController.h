#pragma once

#include "engine/session/NetworkBehaviour.h"

namespace game::PropHunt {

// Looks for the others: catches whoever is in reach, and listens whether somebody is near.
class HunterController : public engine::NetworkBehaviour {
public:
	float AttackSkill = 1;  // seconds until it can be used again
	float RadarSkill = 1;
	bool PlayersFound = false;
	NETWORKED(AttackSkill, RadarSkill, PlayersFound)
	void RPC_PlayAttackAnimation();
	void RPCRadarVisuals();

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
	float radarMaxSize = 6;  // metres
	float duration = 2.5f;   // seconds of a pulse
	engine::Ref<engine::Object> radarVisuals;
	float pulse_ = -1;  // seconds since it began; none runs below 0

	BOOST_DESCRIBE_CLASS(HunterController, (engine::NetworkBehaviour), (RPC_PlayAttackAnimation, RPCRadarVisuals), (),
						 (hurtSphereRaduis, attackCooldownSeconds, radarCooldown, radarMaxSize, duration, radarVisuals))
};

}  // namespace game::PropHunt
