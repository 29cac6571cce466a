#pragma once

#include <vector>

#include "game/player/things/ThrowableSlippery.h"

namespace game {

// Lands nearer than other things, and shows that while it is aimed.
class Banana : public ThrowableSlippery {
public:
	// Of the arc and its end, as the player faces.
	std::vector<glm::vec3> linePositions;
	glm::vec3 aimIndicatorPosition{0};

private:
	BOOST_DESCRIBE_CLASS(Banana, (ThrowableSlippery), (linePositions, aimIndicatorPosition), (), ())
};

}  // namespace game
