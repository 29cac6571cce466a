#include "engine/sound/StemPlayer.h"

namespace engine {

void StemPlayer::Turn(std::vector<Stem> stems, float lowPass) {
	const std::lock_guard lock(mutex_);
	stems_ = std::move(stems);
	lowPass_ = lowPass;
}

void StemPlayer::Fill(std::span<int16_t> out) {
	std::vector<Stem> stems;
	float lowPass;
	{
		const std::lock_guard lock(mutex_);
		stems = stems_;
		lowPass = lowPass_;
	}
	loudness_.resize(stems.size(), 0);
	for (std::size_t begin = 0; begin < out.size(); begin += 2 * Block) {
		float block[2 * Block] = {};
		const std::size_t size = std::min(2 * Block, out.size() - begin);
		AddStems({block, size}, stems);
		Muffle({block, size}, lowPass);
		for (std::size_t i = 0; i < size; ++i) {
			// Many layers at once are pressed together rather than cut off.
			const float value =
				std::abs(block[i]) < 0.6f
					? block[i]
					: std::copysign(0.6f + 0.39f * std::tanh((std::abs(block[i]) - 0.6f) / 0.39f), block[i]);
			out[begin + i] = static_cast<int16_t>(value * 32767);
		}
		frame_ += size / 2;
	}
}

void StemPlayer::AddStems(std::span<float> block, const std::vector<Stem>& stems) {
	for (std::size_t s = 0; s < stems.size(); ++s) {
		const Stem& stem = stems[s];
		float& now = loudness_[s];
		if (!stem.samples || (now < 1e-5f && stem.loudness < 1e-5f)) continue;
		const float next = now + (stem.loudness - now) * 0.12f;
		const float step = (next - now) / static_cast<float>(block.size() / 2);
		const std::vector<int16_t>& values = stem.samples->values;
		const std::size_t frames = stem.samples->Frames();
		for (std::size_t i = 0; i < block.size() / 2; ++i) {
			now += step;
			const std::size_t at = (frame_ + i) % frames * 2;
			block[2 * i] += static_cast<float>(values[at]) * now / 32768;
			block[2 * i + 1] += static_cast<float>(values[at + 1]) * now / 32768;
		}
	}
}

void StemPlayer::Muffle(std::span<float> block, float lowPass) {
	cutoff_ *= std::pow(lowPass / cutoff_, 0.1f);
	for (Filter& filter : filters_) filter.Tune(cutoff_, 1.4f);
	for (std::size_t i = 0; i < block.size(); ++i) block[i] = filters_[i % 2].Step(block[i]).low;
}

}  // namespace engine
