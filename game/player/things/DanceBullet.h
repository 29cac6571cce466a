#pragma once

#include "engine/scene/Component.h"
#include "game/npc/mood/Stat.h"

namespace game {

// Flies straight on and changes the mood of all whom it passes through.
class DanceBullet : public engine::Component {
protected:
	void Frame() override;
	void TriggerEntered(engine::Collider& other) override;

private:
	float effectPower = 1;
	float effectDuration = 2;  // seconds
	Stat targetStat = Stat::Dance;
	float speed = 5;  // m/s
	BOOST_DESCRIBE_CLASS(DanceBullet, (engine::Component), (), (), (effectPower, effectDuration, targetStat, speed))
};

}  // namespace game
