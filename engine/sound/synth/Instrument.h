#pragma once

#include <string>
#include <vector>

#include "engine/content/Content.h"

namespace engine {

enum class Wave { Sine, Triangle, Saw, Square, Noise };
BOOST_DESCRIBE_ENUM(Wave, Sine, Triangle, Saw, Square, Noise)

// One voice of an instrument: a wave, how loud it is over time, how its pitch moves and what is filtered away.
// Times are in seconds, pitches in semitones, filters in Hz (0: none).
struct Layer {
	Wave wave = Wave::Sine;
	float level = 1;

	float hz = 0;  // sounds at this pitch, whatever the note
	float semitones = 0;
	float width = 0.5f;  // of a square's upper half
	int voices = 1;      // side by side,
	float detune = 0;    // as many cents apart in all

	float delay = 0;
	float attack = 0.002f;
	float hold = 0;
	float decay = 0;  // down to `sustain`; 0: stays at full level
	float sustain = 0;
	float release = 0.02f;

	float bend = 0;  // begins so far off its pitch
	float bendTime = 0.05f;
	float vibrato = 0;
	float vibratoRate = 5.5f;
	float tremolo = 0;  // 0..1
	float tremoloRate = 6;
	float fm = 0;  // how much a second sine shakes the first
	float fmRatio = 1;
	float fmDecay = 0;

	float lowPass = 0;
	float lowPassTo = 0;  // where it goes
	float sweep = 0.1f;   // and how soon
	float resonance = 0;  // 0..1
	float highPass = 0;
	std::string vowels;  // what a mouth says with it, such as "ao"
	float voiceSize = 1;
	float drive = 0;  // warm at 1, rough at 5
};
BOOST_DESCRIBE_STRUCT(Layer, (),
					  (wave, level, hz, semitones, width, voices, detune, delay, attack, hold, decay, sustain, release,
					   bend, bendTime, vibrato, vibratoRate, tremolo, tremoloRate, fm, fmRatio, fmDecay, lowPass,
					   lowPassTo, sweep, resonance, highPass, vowels, voiceSize, drive))

struct Instrument {
	std::vector<Layer> layers;
};
BOOST_DESCRIBE_STRUCT(Instrument, (), (layers))

template <>
struct AssetKind<Instrument> : RecordAsset<Instrument> {
	static constexpr const char* Name = "instrument";
};

}  // namespace engine
