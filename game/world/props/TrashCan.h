/*
 * Declares a prop that times a smell itself but leaves the work on people to stinkEffect, and
 * counts those who enter it.
 */
#pragma once

#include "game/world/props/InteractablePropsNPC.h"

namespace engine {
class Animator;
}

namespace game {

class Effect;
class SpawnInCircle;

// Rattles when it is hit, and then stinks for a while.
class TrashCan : public InteractablePropsNPC {
public:
	void Damage(engine::Object& attacker) override;

protected:
	void Enabled() override;
	void Disabled() override;
	void SetNpcState(NpcController* npc) override;
	void OnInteractableHit() override;

private:
	engine::Routine StopStinking();
	void EndStink();
	void CountWhoEnters(NpcController* npc) { Count(npc); }

	engine::Ref<Effect> stinkEffect;
	engine::Ref<SpawnInCircle> spawnInCircle;
	float effectDuration = 5;  // seconds
	// Looked up again at each Enabled; without one the can doesn't rattle.
	engine::Ref<engine::Animator> _animator;
	// True from the hit that starts the stink until EndStink.
	bool isActive = false;
	BOOST_DESCRIBE_CLASS(TrashCan, (InteractablePropsNPC), (), (), (stinkEffect, spawnInCircle, effectDuration))
};

}  // namespace game
