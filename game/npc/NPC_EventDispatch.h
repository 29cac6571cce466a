#pragma once

#include "engine/scene/Component.h"

namespace game {

class NpcController;

// Tells the whole game when the player knocks this person down, and when they slip.
class NPC_EventDispatch : public engine::Component {
protected:
	void Enabled() override;
	void Disabled() override;

private:
	void TellKnocked(engine::Object* attacker);
	void TellSlip();

	engine::Ref<NpcController> _controller;
	BOOST_DESCRIBE_CLASS(NPC_EventDispatch, (engine::Component), (), (), ())
};

}  // namespace game
