#pragma once

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/sound/Samples.h"

namespace engine {

// State-variable filter; its low, band and high outputs come from the same steps.
class Filter {
public:
	void Tune(float hz, float damping) {
		g_ = std::tan(std::numbers::pi_v<float> * std::clamp(hz, 10.f, Samples::Rate * 0.45f) / Samples::Rate);
		k_ = damping;
		a1_ = 1 / (1 + g_ * (g_ + k_));
	}
	struct Outputs {
		float low, band, high;
	};
	Outputs Step(float in) {
		const float v3 = in - second_;
		const float v1 = a1_ * first_ + g_ * a1_ * v3;
		const float v2 = second_ + g_ * v1;
		first_ = 2 * v1 - first_;
		second_ = 2 * v2 - second_;
		return {v2, v1, in - k_ * v1 - v2};
	}

private:
	float g_ = 0, k_ = 1, a1_ = 1;
	float first_ = 0, second_ = 0;
};

}  // namespace engine
