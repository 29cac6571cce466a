#pragma once

#include "engine/scene/Component.h"

namespace game {

class NpcController;

// The fist of somebody in the street: the player and all that can be hit feel it while its collider is on.
class NPCPunch : public engine::Component {
protected:
	void Created() override;
	void TriggerEntered(engine::Collider& other) override;

private:
	engine::Ref<NpcController> npcController;
	BOOST_DESCRIBE_CLASS(NPCPunch, (engine::Component), (), (), ())
};

}  // namespace game
