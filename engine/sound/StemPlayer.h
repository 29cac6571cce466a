#pragma once

#include <memory>
#include <mutex>
#include <span>
#include <vector>

#include "engine/sound/Samples.h"
#include "engine/sound/synth/Filter.h"

namespace engine {

// Layers of one piece of music, which always stand at the same place of it however loud each of them is.
// The game's thread turns them, the thread of the loudspeakers takes their sound.
class StemPlayer {
public:
	struct Stem {
		std::shared_ptr<const Samples> samples;  // two channels; empty while they are being made
		float loudness = 0;
	};
	void Turn(std::vector<Stem> stems, float lowPass);

	// The next frames, left and right in turn.
	void Fill(std::span<int16_t> out);

private:
	static constexpr std::size_t Block = 64;  // frames

	void AddStems(std::span<float> block, const std::vector<Stem>& stems);
	void Muffle(std::span<float> block, float lowPass);

	std::mutex mutex_;
	std::vector<Stem> stems_;
	float lowPass_ = 20000;

	// Where Fill stands. Loudness and filter follow what is asked for without a jump.
	std::size_t frame_ = 0;
	std::vector<float> loudness_;
	float cutoff_ = 20000;
	Filter filters_[2];
};

}  // namespace engine
