#pragma once

#include "engine/animation/StateBehaviour.h"

namespace game {

// Ends the time in which somebody who gets up can't be hit.
class NPC_GetUp : public engine::StateBehaviour {
public:
	void Left(engine::Animator& animator) const override;

	BOOST_DESCRIBE_CLASS(NPC_GetUp, (), (), (), ())
};

}  // namespace game
