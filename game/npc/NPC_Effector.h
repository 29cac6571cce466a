#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/NpcAction.h"

namespace game {

// Whoever walks into its trigger does what one does there, until they have left it.
class NPC_Effector : public engine::Component {
protected:
	void TriggerEntered(engine::Collider& other) override;
	void TriggerLeft(engine::Collider& other) override;

private:
	NpcAction actionOverride = NpcAction::None;
	BOOST_DESCRIBE_CLASS(NPC_Effector, (engine::Component), (), (), (actionOverride))
};

}  // namespace game
