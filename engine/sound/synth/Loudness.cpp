/*
 * Measures how loud a stereo sound seems, in decibels. Each side goes through a filter that
 * imitates the ear, the energy of both is summed in short steps, and the loudest window of 0.4
 * seconds decides.
 */
#include "engine/sound/synth/Loudness.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/sound/synth/Filter.h"

namespace engine {

namespace {

// The head lifts high tones, and the lowest are hardly heard.
class Ear {
public:
	Ear() {
		head_.Tune(1682, Damping);
		rumble_.Tune(38.1f, 2);
	}
	float Hear(float in) {
		const Filter::Outputs head = head_.Step(in);
		return rumble_.Step(head.low + 1.2587f * Damping * head.band + 1.5849f * head.high).high;
	}

private:
	static constexpr float Damping = 1.414f;
	Filter head_, rumble_;
};

}  // namespace

float Loudness(std::span<const float> left, std::span<const float> right) {
	constexpr std::size_t Window = Samples::Rate * 2 / 5;
	constexpr std::size_t Step = Window / 40;
	// Sized by the left side, so the right must not be longer.
	std::vector<double> steps(left.size() / Step + 1);
	for (const std::span<const float> side : {left, right}) {
		Ear ear;
		for (std::size_t i = 0; i < side.size(); ++i) {
			const auto heard = static_cast<double>(ear.Hear(side[i]));
			steps[i / Step] += heard * heard;
		}
	}
	// Keeps the logarithm away from zero; silence comes out near -100.7.
	double loudest = 1e-10;
	for (std::size_t first = 0; first < steps.size(); ++first) {
		double sum = 0;
		for (std::size_t i = first; i < std::min(first + Window / Step, steps.size()); ++i) sum += steps[i];
		// Divided by the whole window even where the sound ends sooner, so a very short one counts
		// as quieter.
		loudest = std::max(loudest, sum / Window);
	}
	return static_cast<float>(-0.691 + 10 * std::log10(loudest));
}

}  // namespace engine
