#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Shakes the view, as a blow or a fall does.
class ImpulseSource : public Component {
public:
	// A force of 1 moves the view by about ten centimetres.
	void GenerateImpulse(float force = 1);

private:
	float strength_ = 1;
	float duration_ = 0.5f;  // seconds

	BOOST_DESCRIBE_CLASS(ImpulseSource, (Component), (GenerateImpulse), (), (strength_, duration_))
};

}  // namespace engine
