#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Shows what lies below it only within its rectangle.
class Mask : public Component {
public:
	float Radius() const { return radius; }

private:
	float radius = 0;  // of the corners
	BOOST_DESCRIBE_CLASS(Mask, (Component), (), (), (radius))
};

}  // namespace engine
