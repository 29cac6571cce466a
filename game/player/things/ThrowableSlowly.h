#pragma once

#include <vector>

#include "game/player/things/PaintBucket.h"

namespace game {

class NpcController;

// Sticks to people: once they are up again they walk as if through glue until it comes off.
class ThrowableSlowly : public PaintBucket {
protected:
	void Touched(const engine::Contact& contact) override;
	void Disabled() override;

private:
	engine::Routine SlowDown(engine::Ref<NpcController> npc);
	void Free(NpcController* npc);

	float duration = 5;  // seconds
	float speed = 1;     // m/s
	float animationSpeed = 0.35f;
	std::vector<engine::Ref<NpcController>> slowed_;
	BOOST_DESCRIBE_CLASS(ThrowableSlowly, (PaintBucket), (), (), (duration, speed, animationSpeed))
};

}  // namespace game
