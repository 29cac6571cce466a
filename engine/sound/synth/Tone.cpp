/*
 * Works out the samples of one note on one layer. Oscillators add up the voices as bare waves,
 * Shape sends them through drive, vowels and filters, and Fade gives them their course of
 * loudness; Tone runs these in that order, the last two for each side by itself. Pitch and moving
 * filters are worked out anew once a Block, while phases run on from sample to sample, so that a
 * wave doesn't jump in between. Chance comes from the seed alone, so the same arguments give the
 * same samples.
 */
#include "engine/sound/synth/Tone.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/sound/Samples.h"
#include "engine/sound/synth/Filter.h"

namespace engine {

namespace {

constexpr float Rate = Samples::Rate;
constexpr float Pi = std::numbers::pi_v<float>;
constexpr std::size_t Block = 16;  // frames for which pitch and filters stand still

class Chance {
public:
	// The | 1 matters: from 0 this generator would never get away. The first four numbers are
	// dropped to let close seeds drift apart.
	explicit Chance(uint32_t seed) : state_(seed * 2654435761u | 1u) {
		for (int i = 0; i < 4; ++i) Next();
	}
	// -1..1
	float Next() {
		state_ ^= state_ << 13;
		state_ ^= state_ >> 17;
		state_ ^= state_ << 5;
		return static_cast<float>(static_cast<int32_t>(state_)) * (1.f / 2147483648.f);
	}

private:
	uint32_t state_;
};

// What is left of a phase without its whole turns. Some processors are slow at rounding down.
float Turn(float phase) {
	// -0.25 becomes 0.75. The phase has to fit in an int.
	const float left = phase - static_cast<float>(static_cast<int>(phase));
	return left < 0 ? left + 1 : left;
}

// Of a phase in turns; any number of them.
float Sine(float phase) {
	static const auto table = [] {
		std::array<float, 4097> values;
		for (std::size_t i = 0; i < values.size(); ++i) values[i] = std::sin(static_cast<float>(i) / 4096 * 2 * Pi);
		return values;
	}();
	const float place = Turn(phase) * 4096;
	// Turn can round a tiny negative phase up to exactly 1; then this takes the last step of the
	// table, whose extra value at 4096 ends the turn.
	const auto i = std::min<std::size_t>(static_cast<std::size_t>(place), 4095);
	return table[i] + (table[i + 1] - table[i]) * (place - static_cast<float>(i));
}

// Rounds off the jump of a wave at the beginning of its turn, which would ring with false tones.
float Rounding(float phase, float step) {
	// Worth -1 at phase 0, nearly 1 just before the next turn, and 0 a step or more away from the
	// jump. Taken off a saw, it leads the jump through 0. `step` must stay below 0.5, or the two
	// ranges meet.
	if (phase < step) {
		const float x = phase / step;
		return x + x - x * x - 1;
	}
	if (phase > 1 - step) {
		const float x = (phase - 1) / step;
		return x * x + x + x + 1;
	}
	return 0;
}

// What a mouth lets through, by vowel.
struct Formants {
	float hz[3];
};
Formants FormantsOf(char vowel) {
	switch (vowel) {
		case 'e': return {{530, 1840, 2480}};
		case 'i': return {{280, 2250, 3000}};
		case 'o': return {{500, 850, 2450}};
		case 'u': return {{320, 870, 2250}};
		case 'm': return {{200, 700, 2000}};
		default: return {{760, 1200, 2500}};
	}
}

float Frequency(float pitch) {
	return 440 * std::exp2((pitch - 69) / 12);
}

// The voices of a layer before any filter.
class Oscillators {
public:
	Oscillators(const Layer& layer, const Note& note, uint32_t seed) : layer_(layer), note_(note), chance_(seed) {}

	void Add(int voice, std::span<float> out) {
		// From -0.5 to 0.5, so detune is the whole width in hundredths of a semitone: with 3
		// voices and 20 they stand at -10, 0 and 10.
		const float spread =
			layer_.voices > 1 ? static_cast<float>(voice) / static_cast<float>(layer_.voices - 1) - 0.5f : 0;
		const float base =
			layer_.hz > 0 ? layer_.hz * std::exp2(layer_.semitones / 12) : Frequency(note_.pitch + layer_.semitones);
		const float tuned = base * std::exp2(spread * layer_.detune / 1200);
		// Random for several voices, which would otherwise start in step; a lone saw starts
		// halfway, where it passes 0.
		float phase = layer_.voices > 1 ? (chance_.Next() + 1) / 2 : layer_.wave == Wave::Saw ? 0.5f : 0;
		float shakerPhase = 0;
		for (std::size_t i = 0; i < out.size(); i += Block) {
			const float time = static_cast<float>(i) / Rate;
			// The limit keeps the wave below half the sample rate and Rounding's two ranges apart.
			const float step = std::min(tuned * std::exp2(PitchAt(time) / 12) / Rate, 0.45f);
			const float fm = layer_.fmDecay > 0 ? layer_.fm * std::exp(-time / layer_.fmDecay) : layer_.fm;
			const std::size_t end = std::min(i + Block, out.size());
			for (std::size_t n = i; n < end; ++n) {
				out[n] += Value(phase, step, fm != 0 ? fm * Sine(shakerPhase) : 0);
				phase = Turn(phase + step);
				shakerPhase = Turn(shakerPhase + step * layer_.fmRatio);
			}
		}
	}

private:
	float PitchAt(float time) const {
		float pitch = 0;
		if (layer_.bend != 0) pitch += layer_.bend * std::exp(-time / layer_.bendTime);
		if (layer_.vibrato != 0) {
			// Grows to its full depth over a quarter of a second.
			pitch += layer_.vibrato * std::min(time * 4, 1.f) * Sine(time * layer_.vibratoRate);
		}
		return pitch;
	}

	float Value(float phase, float step, float shaken) {
		switch (layer_.wave) {
			case Wave::Sine: return Sine(phase + shaken / (2 * Pi));
			case Wave::Triangle: return 1 - 4 * std::abs(Turn(phase + 0.25f) - 0.5f);
			case Wave::Saw: return 2 * phase - 1 - Rounding(phase, step);
			case Wave::Square: {
				const float other = Turn(phase + 1 - layer_.width);
				const float raw = phase < layer_.width ? 1.f : -1.f;
				// The last term takes out the mean: at width 0.25 the raw wave averages -0.5.
				return raw + Rounding(phase, step) - Rounding(other, step) - (2 * layer_.width - 1);
			}
			case Wave::Noise: return chance_.Next();
		}
		return 0;
	}

	const Layer& layer_;
	const Note& note_;
	Chance chance_;
};

void Speak(const Layer& layer, std::span<float> sound) {
	Filter bands[3];
	const std::string& vowels = layer.vowels;
	for (std::size_t i = 0; i < sound.size(); i += Block) {
		// Needs at least one vowel, which Shape makes sure of. Halfway through "ai" the first band
		// is tuned to 520, times voiceSize.
		const float place =
			static_cast<float>(i) / static_cast<float>(sound.size()) * static_cast<float>(vowels.size() - 1);
		const auto at = std::min(static_cast<std::size_t>(place), vowels.size() - 1);
		const Formants from = FormantsOf(vowels[at]);
		const Formants to = FormantsOf(vowels[std::min(at + 1, vowels.size() - 1)]);
		const float part = place - static_cast<float>(at);
		for (int b = 0; b < 3; ++b) {
			bands[b].Tune((from.hz[b] + (to.hz[b] - from.hz[b]) * part) * layer.voiceSize, 0.14f);
		}
		for (std::size_t n = i; n < std::min(i + Block, sound.size()); ++n) {
			const float in = sound[n];
			sound[n] =
				0.14f * (2.2f * bands[0].Step(in).band + 1.3f * bands[1].Step(in).band + 0.6f * bands[2].Step(in).band);
		}
	}
}

void Shape(const Layer& layer, std::span<float> sound) {
	if (layer.drive > 0) {
		// Divided out, so that 1 stays 1 while lesser values rise: with drive 2, 0.5 becomes about
		// 0.91.
		const float loudest = std::tanh(1 + layer.drive);
		for (float& value : sound) value = std::tanh(value * (1 + layer.drive)) / loudest;
	}
	if (!layer.vowels.empty()) Speak(layer, sound);
	if (layer.lowPass > 0) {
		Filter filter;
		const float to = layer.lowPassTo > 0 ? layer.lowPassTo : layer.lowPass;
		for (std::size_t i = 0; i < sound.size(); i += Block) {
			// Moves by equal ratios: from 4000 to 1000 it is at about 1665 after `sweep` seconds.
			const float part = std::exp(-static_cast<float>(i) / Rate / layer.sweep);
			filter.Tune(to * std::pow(layer.lowPass / to, part), 1.6f - 1.5f * std::min(layer.resonance, 1.f));
			for (std::size_t n = i; n < std::min(i + Block, sound.size()); ++n) sound[n] = filter.Step(sound[n]).low;
		}
	}
	if (layer.highPass > 0) {
		Filter filter;
		filter.Tune(layer.highPass, 1.4f);
		for (float& value : sound) value = filter.Step(value).high;
	}
}

// From 0 to 1 without an edge. What comes and what goes add up to one, so that equal notes can join seamlessly.
float Rise(float x) {
	x = std::clamp(x, 0.f, 1.f);
	return x * x * (3 - 2 * x);
}

void Fade(const Layer& layer, const Note& note, std::span<float> sound) {
	// Neither may be 0, as both divide below; the release has the same least value as in Sounding,
	// which sets the number of samples.
	const float attack = std::max(layer.attack, 0.0005f);
	const float release = std::max(layer.release, 0.002f);
	const float off = static_cast<float>(note.length);
	// At the end of its decay it is 40 dB down; the rest of the way it is led to nothing.
	const double falls = layer.decay > 0 ? std::exp(-4.6 / static_cast<double>(layer.decay * Rate)) : 1;
	double left = 1;
	for (std::size_t i = 0; i < sound.size(); ++i) {
		const float time = static_cast<float>(i) / Rate;
		float level = Rise(time / attack);
		if (layer.decay > 0 && time > attack + layer.hold) {
			left *= falls;
			level *= layer.sustain + (1 - layer.sustain) * static_cast<float>(left);
		}
		// Scales whatever level was reached, so letting go in mid-attack makes no jump.
		if (time > off) level *= 1 - Rise((time - off) / release);
		if (layer.tremolo > 0) level *= 1 - layer.tremolo * (0.5f + 0.5f * Sine(time * layer.tremoloRate));
		sound[i] *= level * layer.level * note.strength;
	}
}

}  // namespace

Tone::Tone(const Layer& layer, const Note& note, uint32_t seed, bool stereo) {
	const auto frames = static_cast<std::size_t>(Sounding(layer, note) * Samples::Rate);
	left.resize(frames);
	const bool wide = stereo && layer.voices > 1;
	if (wide) right.resize(frames);

	Oscillators oscillators(layer, note, seed);
	for (int voice = 0; voice < layer.voices; ++voice) oscillators.Add(voice, wide && voice % 2 == 1 ? right : left);
	// Voices out of step add up by their power, hence the root. With 3 in stereo the left has 2
	// and the right 1; both are scaled for 2.
	const float evened = 1 / std::sqrt(static_cast<float>(wide ? (layer.voices + 1) / 2 : layer.voices));
	// An empty right passes through all of this untouched.
	for (std::vector<float>* side : {&left, &right}) {
		for (float& value : *side) value *= evened;
		Shape(layer, *side);
		Fade(layer, note, *side);
	}
}

}  // namespace engine
