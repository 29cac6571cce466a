/*
 * Adds reverb and echo: samples run through delay lines, and what comes out is dulled, added to
 * the output and fed back in. Room mixes eight lines with each other, Echo crosses two. Both keep
 * their lines between calls, so the next Add carries on with what still sounds.
 */
#include "engine/sound/synth/Room.h"

#include <cmath>

#include "engine/sound/Samples.h"

namespace engine {

namespace {
constexpr float Quiet = 1e-18f;  // keeps the processor out of its slow, tiny numbers
}

Room::Room(float seconds) {
	constexpr std::array<std::size_t, 8> Lengths{1237, 1381, 1607, 1777, 1949, 2143, 2293, 2467};
	// At least 0.4, so no line is empty when Add reads it.
	const float size = std::clamp(0.4f + seconds * 0.4f, 0.4f, 1.4f);
	for (std::size_t i = 0; i < paths_.size(); ++i) {
		const auto length = static_cast<std::size_t>(static_cast<float>(Lengths[i]) * size);
		paths_[i].line.resize(length);
		const float passes = seconds * Samples::Rate / static_cast<float>(length);
		// Ten passes give about 0.5 each, so after `seconds` a thousandth is left, 60 dB down.
		paths_[i].keeps = std::pow(0.001f, 1 / std::max(passes, 0.1f));
	}
}

void Room::Add(std::span<const float> left, std::span<const float> right, std::span<float> outLeft,
			   std::span<float> outRight) {
	for (std::size_t i = 0; i < left.size(); ++i) {
		std::array<float, 8> back;
		float sum = 0;
		for (std::size_t p = 0; p < paths_.size(); ++p) {
			Path& path = paths_[p];
			path.dull += (path.line[path.place] - path.dull) * 0.55f;  // walls swallow the high tones first
			back[p] = path.dull * path.keeps;
			sum += back[p];
		}
		// Has to wait for the whole sum. Taking off a quarter of it, twice the mean, mixes the
		// paths without adding energy.
		for (std::size_t p = 0; p < paths_.size(); ++p) {
			Path& path = paths_[p];
			const float in = p % 2 ? right[i] : left[i];
			path.line[path.place] = in + back[p] - sum / 4 + Quiet;
			if (++path.place == path.line.size()) path.place = 0;
		}
		outLeft[i] += 0.4f * (back[0] - back[2] + back[4] - back[6]);
		outRight[i] += 0.4f * (back[1] - back[3] + back[5] - back[7]);
	}
}

Echo::Echo(double seconds) {
	for (auto& line : lines_) line.resize(static_cast<std::size_t>(std::max(seconds, 0.01) * Samples::Rate));
}

void Echo::Add(std::span<const float> left, std::span<const float> right, std::span<float> outLeft,
			   std::span<float> outRight) {
	constexpr float Keeps = 0.45f;
	for (std::size_t i = 0; i < left.size(); ++i) {
		for (int side = 0; side < 2; ++side) dull_[side] += (lines_[side][place_] - dull_[side]) * 0.5f;
		outLeft[i] += dull_[0];
		outRight[i] += dull_[1];
		// The input enters here alone, so echoes swing: left at 1, right at 0.45, left at about
		// 0.2.
		lines_[0][place_] = (left[i] + right[i]) / 2 + dull_[1] * Keeps + Quiet;
		lines_[1][place_] = dull_[0] * Keeps;
		if (++place_ == lines_[0].size()) place_ = 0;
	}
}

}  // namespace engine
