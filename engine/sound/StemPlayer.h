#pragma once

#include <atomic>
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
		std::shared_ptr<const Samples> before;  // still rings on
		std::shared_ptr<const Samples> next;
		int take = 0;            // the number of `samples`
		std::size_t length = 0;  // frames of each take
	};
	std::size_t Frame() const { return frame_; }  // since it began
	void Turn(std::vector<Stem> stems, float lowPass);

	// What was heard until now goes in a moment.
	void FadeOut(std::shared_ptr<StemPlayer> former) { former_ = std::move(former); }

	// The next frames, left and right in turn.
	void Fill(std::span<int16_t> out);

private:
	static constexpr std::size_t Block = 64;  // frames

	static std::pair<float, float> At(const Stem& stem, std::size_t frame);
	void AddStems(std::span<float> block, const std::vector<Stem>& stems);
	void AddFormer(std::span<int16_t> out);
	void Muffle(std::span<float> block, float lowPass);

	std::mutex mutex_;
	std::vector<Stem> stems_;
	float lowPass_ = 20000;

	std::shared_ptr<StemPlayer> former_;
	float formerLoudness_ = 1;

	// Where Fill stands. Loudness and filter follow what is asked for without a jump.
	std::atomic<std::size_t> frame_ = 0;
	std::vector<float> loudness_;
	float cutoff_ = 20000;
	Filter filters_[2];
};

}  // namespace engine
