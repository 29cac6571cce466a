#pragma once

#include "game/player/things/StinkEffect.h"

namespace game {

// The smell of the player's first lesson: it sends people away to a place of its own, except the bouncer.
class StinkEffectTutorial : public StinkEffect {
public:
	void Startffect(NpcController* npc) override;

private:
	int npcWaitTime = 2;  // seconds, in the place of the usual ones
	glm::vec3 escapePosition{0};
	BOOST_DESCRIBE_CLASS(StinkEffectTutorial, (StinkEffect), (), (), (npcWaitTime, escapePosition))
};

}  // namespace game
