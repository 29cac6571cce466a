#pragma once

#include "engine/scene/Component.h"

namespace game {

class NpcController;

// Somebody who goes for the player when the player comes near.
class NpcAggro : public engine::Component {
public:
	// Of this person, who gets one if need be.
	static NpcAggro& Of(engine::Object& npc);

	bool canAttack = false;
	void CanAttack() { canAttack = true; }
	void OverrideAggroColliderRaduis(float metres) { radius_ = metres; }
	void Disable();

protected:
	void Started() override;
	void Frame() override;

private:
	engine::Ref<NpcController> _npcController;
	float radius_ = 5;  // metres
	bool attacks_ = false;

	BOOST_DESCRIBE_CLASS(NpcAggro, (engine::Component), (canAttack), (), (radius_))
};

}  // namespace game
