#pragma once

#include "game/world/props/InteractableProps.h"

namespace game {

// A tree that one can hit.
class Tree : public InteractableProps {
	BOOST_DESCRIBE_CLASS(Tree, (InteractableProps), (), (), ())
};

}  // namespace game
