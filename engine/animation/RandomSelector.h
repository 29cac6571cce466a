#pragma once

#include "engine/animation/StateBehaviour.h"

namespace engine {

// Draws a new value for a whole-number parameter each time its state begins, so that what follows varies.
class RandomSelector : public StateBehaviour {
public:
	void Entered(Animator& animator) const override;

private:
	std::string _parameterKey;
	int _numberOfEnteries = 1;  // values from 0 up to, not including, this

	BOOST_DESCRIBE_CLASS(RandomSelector, (), (), (), (_parameterKey, _numberOfEnteries))
};

}  // namespace engine
