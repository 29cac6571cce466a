#pragma once

#include "engine/scene/Component.h"

namespace game {

// Draws the player's aim to itself when it goes nearly there.
class ThrowTarget : public engine::Component {
	BOOST_DESCRIBE_CLASS(ThrowTarget, (engine::Component), (), (), ())
};

}  // namespace game
