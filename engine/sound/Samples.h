#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace engine {

// Sound as numbers, ready to be played: one or two channels side by side.
struct Samples {
	static constexpr int Rate = 44100;  // a second

	int channels = 1;
	std::vector<int16_t> values;

	std::size_t Frames() const { return values.size() / static_cast<std::size_t>(channels); }
	double Seconds() const { return static_cast<double>(Frames()) / Rate; }
};

}  // namespace engine
