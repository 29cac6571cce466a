#pragma once

#include "engine/scene/Component.h"

namespace engine {
class CameraBrain;
}

namespace game {

// Keeps its back to the camera, upright: signs and names in the street are read from that side.
class LookAtCamera : public engine::Component {
protected:
	void LateFrame() override;

private:
	engine::Ref<engine::CameraBrain> camera_;

	BOOST_DESCRIBE_CLASS(LookAtCamera, (engine::Component), (), (), ())
};

}  // namespace game
