#pragma once

#include "engine/camera/VirtualCamera.h"

namespace engine {

// Looks from in between the virtual cameras on its child objects, each counting by its weight. They follow what it
// follows.
class MixingCamera : public VirtualCamera {
public:
	void SetWeight(int child, float weight);
	float Weight(int child) const;

	void Step(float seconds) override;

private:
	std::vector<float> weights_{1};  // in the order of the children; those left out count nothing

	BOOST_DESCRIBE_CLASS(MixingCamera, (VirtualCamera), (), (), (weights_))
};

}  // namespace engine
