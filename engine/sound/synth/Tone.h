#pragma once

#include <span>
#include <vector>

#include "engine/sound/synth/Score.h"

namespace engine {

// The sound of one note on one layer of an instrument, on both sides.
struct Tone {
	std::vector<float> left;
	std::vector<float> right;  // empty when it is the same

	Tone(const Layer& layer, const Note& note, uint32_t seed, bool stereo);
};

}  // namespace engine
