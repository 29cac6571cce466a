#pragma once

#include "game/npc/NpcController.h"

namespace game {

// Guards a place or a star. The player can't knock him down, only annoy him.
class BouncerController : public NpcController {
public:
	void Damage(engine::Object& attacker) override;
	void AttackPlayer(engine::Object* target);

private:
	BOOST_DESCRIBE_CLASS(BouncerController, (NpcController), (), (), ())
};

}  // namespace game
