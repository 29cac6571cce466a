#pragma once

#include "engine/scene/Component.h"

namespace game {

// Marks a part of a building that disappears while the building is faded.
class HideBuildingOnDither : public engine::Component {
	BOOST_DESCRIBE_CLASS(HideBuildingOnDither, (engine::Component), (), (), ())
};

}  // namespace game
