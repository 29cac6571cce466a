/*
 * Mixes the stems of a piece into 16-bit stereo. Turn leaves the stems and the cutoff under the
 * mutex; Fill copies them and goes on without it, block by block: add, filter, press together,
 * write. One frame counter serves all stems, which keeps them in step. A player that took over
 * from another also fills from that one until it has faded.
 */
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
		// The copy keeps the samples alive through this Fill, even if Turn replaces the stems
		// meanwhile.
		stems = stems_;
		lowPass = lowPass_;
	}
	// Loudness goes by index, so the stems must keep their order from one Turn to the next. New
	// ones begin at 0 and fade in.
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
			// The value stays below about 0.99, so it fits into 16 bits; a sum of 1 comes out near
			// 0.9.
			out[begin + i] = static_cast<int16_t>(value * 32767);
		}
		frame_ += size / 2;
	}
	if (former_) AddFormer(out);
}

void StemPlayer::AddFormer(std::span<int16_t> out) {
	constexpr float step = 1.f / (2.5f * Samples::Rate);
	std::vector<int16_t> heard(out.size());
	former_->Fill(heard);
	for (std::size_t i = 0; i < out.size(); ++i) {
		// Lowered once a frame, at the left value, so that both sides fade alike, over 2.5
		// seconds.
		if (i % 2 == 0) formerLoudness_ = std::max(formerLoudness_ - step, 0.f);
		const float value = static_cast<float>(out[i]) + static_cast<float>(heard[i]) * formerLoudness_;
		out[i] = static_cast<int16_t>(std::clamp(value, -32767.f, 32767.f));
	}
	if (formerLoudness_ <= 0) former_.reset();
}

std::pair<float, float> StemPlayer::At(const Stem& stem, std::size_t frame) {
	std::pair<float, float> both{0, 0};
	const auto add = [&](const std::shared_ptr<const Samples>& samples, std::size_t at) {
		if (!samples || at >= samples->Frames()) return;
		both.first += static_cast<float>(samples->values[2 * at]) / 32768;
		both.second += static_cast<float>(samples->values[2 * at + 1]) / 32768;
	};
	// The game may be a moment late to say that the next take has begun.
	const std::size_t at = frame % stem.length;
	// With a length of 1000 and take 1, frame 2100 is already in take 2: `next` is read at 100,
	// and `samples` at 1100, where it rings on. The length must not be zero.
	const bool isNext = static_cast<int>(frame / stem.length) > stem.take;
	add(isNext ? stem.next : stem.samples, at);
	add(isNext ? stem.samples : stem.before, at + stem.length);
	return both;
}

void StemPlayer::AddStems(std::span<float> block, const std::vector<Stem>& stems) {
	for (std::size_t s = 0; s < stems.size(); ++s) {
		const Stem& stem = stems[s];
		float& now = loudness_[s];
		if ((!stem.samples && !stem.next) || (now < 1e-5f && stem.loudness < 1e-5f)) continue;
		// Each block covers 12% of what is left, from 0 towards 1 first 0.12, then 0.2256. Spread
		// over the frames, it makes no clicks.
		const float next = now + (stem.loudness - now) * 0.12f;
		const float step = (next - now) / static_cast<float>(block.size() / 2);
		for (std::size_t i = 0; i < block.size() / 2; ++i) {
			now += step;
			const auto [left, right] = At(stem, frame_ + i);
			block[2 * i] += left * now;
			block[2 * i + 1] += right * now;
		}
	}
}

void StemPlayer::Muffle(std::span<float> block, float lowPass) {
	// Goes a tenth of the way in pitch rather than in Hz: from 20000 towards 200 the first block
	// gets to about 12619. Both cutoffs must be above zero.
	cutoff_ *= std::pow(lowPass / cutoff_, 0.1f);
	for (Filter& filter : filters_) filter.Tune(cutoff_, 1.4f);
	// Left and right alternate, and each has a filter with a state of its own.
	for (std::size_t i = 0; i < block.size(); ++i) block[i] = filters_[i % 2].Step(block[i]).low;
}

}  // namespace engine
