#pragma once

#include <algorithm>

#include "engine/base/Clock.h"

namespace game {

// Goes on when its level has risen to the upper limit, and off only when it has sunk to the lower one.
class TwoThreshold {
public:
	TwoThreshold(float upperLimit, float lowerLimit, float gain, float loss, float inputToGain = 1)
		: gain(gain), loss(loss), inputToGain(inputToGain), upperLimit(upperLimit), lowerLimit(lowerLimit) {}

	void Tick(float input, float seconds = engine::Clock::Delta()) {
		value = std::clamp(value + seconds * (input >= inputToGain ? gain : -loss), lowerLimit, upperLimit);
		if (value == (currentState ? lowerLimit : upperLimit)) currentState = !currentState;
	}
	void Reset() { value = 0; }
	bool CurrentState() const { return currentState; }

private:
	float value = 0;
	float gain;  // a second
	float loss;
	float inputToGain;
	float upperLimit;
	float lowerLimit;
	bool currentState = false;
};

}  // namespace game
