#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Drives the Kart of its object by touch: a finger that is drawn aside steers and one that is drawn back brakes;
// as long as any finger is down it goes ahead.
class KartTouchInput : public Component {
protected:
	void Frame() override;
	void Disabled() override;

private:
	float reach_ = 120;  // pixels from where the finger came down to full lock

	BOOST_DESCRIBE_CLASS(KartTouchInput, (Component), (), (), (reach_))
};

}  // namespace engine
