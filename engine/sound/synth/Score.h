#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/content/Content.h"
#include "engine/sound/synth/Harmony.h"
#include "engine/sound/synth/Instrument.h"

namespace engine {

// One instrument's part in a score. Its notes are words, each as long as a step:
//   c4 f#3 eb5   a note            1 3 5 9    a degree of the present chord, from `from` upwards
//   *            the whole chord   x          a stroke at the instrument's own pitch
//   .            silence           -          the last one goes on
//   c4+e4        together          c4! c4?    louder, softer;  1' 1, an octave up or down
// Bar lines "|" are for the eye. In a loop, and in a piece with harmony, the notes repeat until its end.
struct Part {
	Asset<Instrument> instrument;
	std::vector<Layer> layers;  // instead of one that others play too
	std::vector<std::string> notes{"x"};
	bool drawn = false;  // these lines come by lot, not in turn
	float step = 0.25f;  // beats
	float gate = 0.9f;   // how much of its length a note sounds
	std::string from = "c3";
	float first = 0;  // bars that it waits,
	float last = 0;   // and where it ends; 0: with the piece
	float level = 1;
	std::vector<float> passes;  // its share of that whenever the piece is played once more, in turn
	float pan = 0;              // -1..1
	float reverb = 0;
	float echo = 0;
	float swing = 0;  // 0..1: how late every second step comes
	float loose = 0;  // seconds and share of loudness by which notes differ, as hands do
	float pump = 0;   // 0..1: dips on every beat, to leave room for the drum
	// Strewn at random over the length instead of in steps, within so many semitones.
	int scatter = 0;
	float spread = 0;
};
BOOST_DESCRIBE_STRUCT(Part, (),
					  (instrument, layers, notes, drawn, step, gate, from, first, last, level, passes, pan, reverb,
					   echo, swing, loose, pump, scatter, spread))

// A sound or a piece of music as text. Without a harmony a beat is a second.
struct Score {
	Asset<Harmony> harmony;
	float tempo = 60;
	float seconds = 0;  // 0: until all is silent
	bool loop = false;  // what still sounds at the end goes on at the beginning
	bool stereo = false;
	float roomSize = 0.4f;  // seconds until the reverb has gone
	float loudness = -16;   // LUFS over its loudest 0.4 s
	float peak = -1;        // dB that no sample exceeds
	int seed = 1;
	// A piece that is played again and again, never twice alike: how much louder it is each time, in dB, in turn.
	std::vector<float> passes;
	std::vector<Part> parts;

	// Takes over what it needs of other assets, so that it can be worked on while they go.
	void Settle();
	std::optional<Harmony> piece;
	// How it is played that time. It rings on after its end, into the next one's beginning.
	Score Pass(int number) const;
	bool ringsOn = false;
};
BOOST_DESCRIBE_STRUCT(Score, (), (harmony, tempo, seconds, loop, stereo, roomSize, loudness, peak, seed, passes, parts))

// One note of one part, worked out.
struct Note {
	double start = 0;  // seconds
	double length = 0;
	float pitch = 60;  // semitones; 60 is c4
	float strength = 0.8f;
};

// Seconds from the beginning of a note until a layer of it is silent.
double Sounding(const Layer& layer, const Note& note);

class ScoreReader {
public:
	explicit ScoreReader(const Score& score) : score_(score) {}

	// Throws JsonError for a word that is no note.
	std::vector<Note> Notes(const Part& part) const;
	// Of the whole sound.
	double Seconds() const;

private:
	std::vector<std::string> Words(const Part& part) const;
	std::vector<Note> Strewn(const Part& part, double end) const;
	void ReadWord(const std::string& word, const Part& part, double beat, Note note, std::vector<Note>& notes) const;
	double SecondsABeat() const;
	double GivenSeconds() const;

	const Score& score_;
};

}  // namespace engine
