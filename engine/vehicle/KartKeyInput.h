#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Drives the Kart of its object with the arrow keys, W A S D or a gamepad's left stick.
class KartKeyInput : public Component {
protected:
	void Frame() override;
	void Disabled() override;

private:
	BOOST_DESCRIBE_CLASS(KartKeyInput, (Component), (), (), ())
};

}  // namespace engine
