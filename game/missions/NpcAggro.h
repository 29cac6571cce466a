#pragma once

#include "engine/scene/Component.h"

namespace game {

// Lets somebody with a role go for the player.
class NpcAggro : public engine::Component {
public:
	bool canAttack = true;

	BOOST_DESCRIBE_CLASS(NpcAggro, (engine::Component), (canAttack), (), ())
};

}  // namespace game
