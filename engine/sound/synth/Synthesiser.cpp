/*
 * Renders a score: each layer of each note becomes a Tone, which is mixed into a dry bus and, by
 * the part's shares, into one for reverb and one for echo. The effects then add their output to
 * the dry bus, and only after that is loudness measured and set, so that it counts them too. At
 * last the dry bus is turned into 16-bit samples, in stereo or as the mean of both sides. In a
 * loop, whatever runs over the end is mixed in at the beginning.
 */
#include "engine/sound/synth/Synthesiser.h"

#include <algorithm>
#include <cmath>

#include "engine/sound/synth/Loudness.h"
#include "engine/sound/synth/Room.h"
#include "engine/sound/synth/Score.h"
#include "engine/sound/synth/Tone.h"

namespace engine {

namespace {

struct Bus {
	std::vector<float> left;
	std::vector<float> right;
	bool used = false;
};

class Mixdown {
public:
	// One frame at least: % frames_ needs it, and the rounds in AddThrough would never end with 0.
	explicit Mixdown(const Score& score)
		: score_(score), frames_(std::max<std::size_t>(FramesOf(ScoreReader(score).Seconds() + Tail()), 1)) {
		for (Bus* bus : {&dry_, &reverb_, &echo_}) {
			bus->left.resize(frames_);
			bus->right.resize(frames_);
		}
	}

	Samples Make() {
		for (std::size_t i = 0; i < score_.parts.size(); ++i) {
			// A silent part is passed over but keeps its number, so the others' seeds stay the
			// same.
			if (score_.parts[i].level > 0) Play(score_.parts[i], static_cast<uint32_t>(i));
		}
		AddRooms();
		SetLoudness();
		return Finish();
	}

private:
	static std::size_t FramesOf(double seconds) {
		return static_cast<std::size_t>(std::llround(seconds * Samples::Rate));
	}
	// Seconds until the last notes and their echo are gone.
	double Tail() const { return score_.ringsOn ? 2 + static_cast<double>(score_.roomSize) : 0; }

	double Beat() const { return 60 / static_cast<double>(score_.piece ? score_.piece->tempo : score_.tempo); }

	void Play(const Part& part, uint32_t number) {
		uint32_t seed = static_cast<uint32_t>(score_.seed) * 7919u + number * 104729u;
		for (const Note& note : ScoreReader(score_).Notes(part)) {
			for (const Layer& layer : part.layers) {
				const double start = note.start + static_cast<double>(layer.delay);
				Add(Tone(layer, note, ++seed, score_.stereo), start, part);
			}
		}
	}

	void Add(const Tone& tone, double start, const Part& part) {
		// Panning only takes away: at 0.5 the left has half, the right all.
		const float leftGain = part.level * std::min(1 - part.pan, 1.f);
		const float rightGain = part.level * std::min(1 + part.pan, 1.f);
		const std::vector<float>& right = tone.right.empty() ? tone.left : tone.right;
		const auto first = static_cast<std::size_t>(start * Samples::Rate);
		const double beat = Beat() * Samples::Rate;
		reverb_.used |= part.reverb > 0;
		echo_.used |= part.echo > 0;
		for (std::size_t i = 0; i < tone.left.size(); ++i) {
			std::size_t at = first + i;
			if (at >= frames_) {
				if (!score_.loop) return;
				at %= frames_;
			}
			float dip = 1;
			if (part.pump > 0) {
				const float since = static_cast<float>(std::fmod(static_cast<double>(at), beat) / beat);
				// Goes down within a sixtieth of the beat rather than at once, which would click,
				// and is back up after 0.625 of it. With pump 1 the level is about 0.03 at 1/60
				// and 0.5 at 0.3125.
				dip = 1 - part.pump * (1 - std::min(since * 1.6f, 1.f)) * std::min(since * 60, 1.f);
			}
			const float l = tone.left[i] * leftGain * dip;
			const float r = right[i] * rightGain * dip;
			dry_.left[at] += l;
			dry_.right[at] += r;
			if (part.reverb > 0) {
				reverb_.left[at] += l * part.reverb;
				reverb_.right[at] += r * part.reverb;
			}
			if (part.echo > 0) {
				echo_.left[at] += l * part.echo;
				echo_.right[at] += r * part.echo;
			}
		}
	}

	void AddRooms() {
		if (echo_.used) AddThrough(Echo(Beat() * 0.75), echo_);
		if (reverb_.used) AddThrough(Room(score_.roomSize), reverb_);
	}

	template <class Effect>
	void AddThrough(Effect effect, const Bus& bus) {
		if (score_.loop) {
			// Rounds before the first fill the room with what still sounds from the end of the loop.
			std::vector<float> nowhere(frames_), nowhereElse(frames_);
			// A loop of 2 s goes round three times. The effect keeps its state for the real pass
			// below.
			for (std::size_t heard = 0; heard < std::size_t{5} * Samples::Rate; heard += frames_) {
				effect.Add(bus.left, bus.right, nowhere, nowhereElse);
			}
		}
		effect.Add(bus.left, bus.right, dry_.left, dry_.right);
	}

	float LoudnessNow() const {
		if (score_.stereo) return Loudness(dry_.left, dry_.right);
		// Measured on the mean of both sides, as Finish writes it.
		std::vector<float> middle(frames_);
		std::ranges::transform(dry_.left, dry_.right, middle.begin(), [](float l, float r) { return (l + r) / 2; });
		return Loudness(middle);
	}

	void SetLoudness() {
		const auto linear = [](float decibels) { return std::pow(10.f, decibels / 20); };
		// Not 0, or silence would divide by it.
		float highest = 1e-6f;
		for (const Bus* bus = &dry_; const std::vector<float>* side : {&bus->left, &bus->right}) {
			for (const float value : *side) highest = std::max(highest, std::abs(value));
		}
		// Single peaks may be pressed down a little, so that a sharp attack doesn't make all the rest quiet.
		const float top = linear(score_.peak);
		const float gain = std::min(linear(score_.loudness - LoudnessNow()), 1.6f * top / highest);
		// Leaves values up to 0.7 of top alone and bends the rest towards top without passing it:
		// 1.6 times top, the most that gain allows, becomes about 0.998 of it.
		const auto press = [top](float value) {
			const float knee = 0.7f * top;
			const float above = std::abs(value) - knee;
			if (above <= 0) return value;
			return std::copysign(knee + (top - knee) * std::tanh(above / (top - knee)), value);
		};
		for (std::vector<float>* side : {&dry_.left, &dry_.right}) {
			for (float& value : *side) value = press(value * gain);
		}
	}

	Samples Finish() {
		if (!score_.loop) {
			// The last hundredth of a second goes down to 0; a loop must not, as its end runs on
			// into its beginning.
			const std::size_t fade = std::min<std::size_t>(frames_, Samples::Rate / 100);
			for (std::size_t i = 0; i < fade; ++i) {
				const float left = static_cast<float>(i) / static_cast<float>(fade);
				dry_.left[frames_ - 1 - i] *= left;
				dry_.right[frames_ - 1 - i] *= left;
			}
		}
		Samples samples;
		samples.channels = score_.stereo ? 2 : 1;
		samples.values.reserve(frames_ * static_cast<std::size_t>(samples.channels));
		const auto whole = [](float value) { return static_cast<int16_t>(std::lround(value * 32767)); };
		for (std::size_t i = 0; i < frames_; ++i) {
			if (score_.stereo) {
				samples.values.push_back(whole(dry_.left[i]));
				samples.values.push_back(whole(dry_.right[i]));
			} else {
				samples.values.push_back(whole((dry_.left[i] + dry_.right[i]) / 2));
			}
		}
		return samples;
	}

	// Has to stand before frames_, whose initial value is worked out with Tail and so reads it.
	const Score& score_;
	std::size_t frames_;
	Bus dry_;
	Bus reverb_;
	Bus echo_;
};

}  // namespace

Samples Synthesise(const Score& score) {
	return Mixdown(score).Make();
}

}  // namespace engine
