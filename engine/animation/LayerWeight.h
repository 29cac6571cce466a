#pragma once

#include "engine/animation/StateBehaviour.h"

namespace engine {

// Gives a layer its weight when the state begins; blends whole layers in and out.
class LayerWeight : public StateBehaviour {
public:
	void Entered(Animator& animator) const override;

	int layer = 0;
	float weight = 1;

	BOOST_DESCRIBE_CLASS(LayerWeight, (), (layer, weight), (), ())
};

}  // namespace engine
