#pragma once

#include "engine/scene/Component.h"

namespace game {

// Marks what draws the camera's look.
class CameraTargetEffector : public engine::Component {
	BOOST_DESCRIBE_CLASS(CameraTargetEffector, (engine::Component), (), (), ())
};

}  // namespace game
