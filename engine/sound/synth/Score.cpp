/*
 * Turns the words of a score's parts into notes with a start, length, pitch and strength. Settle
 * has to come first, as the reader takes the harmony from `piece` and the sounds from `layers`.
 * Notes gets its words from Words, walks through them step by step and has ReadWord append the
 * pitches; with scatter it hands over to Strewn, which calls Notes again for its material. Random
 * numbers start afresh from the seed in each call, so Seconds sees the same notes as whoever plays
 * them.
 */
#include "engine/sound/synth/Score.h"

#include <algorithm>
#include <random>
#include <sstream>

namespace engine {

namespace {

constexpr float Struck = -1;  // a pitch for strokes until they are worked out

// "f#3", "bb2".
float PitchNamed(std::string_view name) {
	// The position is the semitone: c 0, e 4, f 5, b 11. So f#3 gives 5 + 1 + 12 * 4 = 54.
	constexpr std::string_view Letters = "c d ef g a b";
	const std::size_t letter = name.empty() ? std::string_view::npos : Letters.find(name[0]);
	std::size_t place = 1;
	int sharp = 0;
	// Needs a third character, so that "b2" stays the note b and isn't read as a flat.
	if (name.size() > 2 && (name[1] == '#' || name[1] == 'b')) {
		sharp = name[1] == '#' ? 1 : -1;
		place = 2;
	}
	const bool isNote = name.size() == place + 1 && letter != std::string_view::npos && name[0] != ' ' &&
						name[place] >= '0' && name[place] <= '8';
	if (!isNote) throw JsonError(fmt::format("there is no note \"{}\"", name));
	return static_cast<float>(static_cast<int>(letter) + sharp + 12 * (name[place] - '0' + 1));
}

// The lowest pitch of that class at or above `from`: from 55, class 0 gives 60. Adding 12 makes up
// for the negative remainder of C++.
float Above(float from, int pitchClass) {
	const int lowest = static_cast<int>(from);
	return static_cast<float>(lowest + ((pitchClass - lowest) % 12 + 12) % 12);
}

}  // namespace

void Score::Settle() {
	if (harmony) piece = *harmony;
	for (Part& part : parts) {
		if (part.instrument) part.layers = part.instrument->layers;
		if (part.layers.empty()) throw JsonError("a part has neither an instrument nor layers");
	}
}

Score Score::Pass(int number) const {
	// Number 4 with three values takes the second. Empty lists change nothing: 0 dB is added,
	// levels are multiplied by 1.
	const auto inTurn = [number](const std::vector<float>& values, float usual) {
		return values.empty() ? usual : values[static_cast<std::size_t>(number) % values.size()];
	};
	Score played = *this;
	played.loop = false;
	played.ringsOn = true;
	played.seed = seed + 61 * number;
	played.loudness += inTurn(passes, 0);
	if (piece) played.piece = piece->Pass(number);
	for (Part& part : played.parts) part.level *= inTurn(part.passes, 1);
	return played;
}

// A layer that decays to nothing may end before the note does: with a decay of 0.3 and no attack
// or hold it ends at 0.6 s, even in a note of 2 s.
double Sounding(const Layer& layer, const Note& note) {
	const double held = note.length + static_cast<double>(std::max(layer.release, 0.002f));
	if (layer.decay <= 0 || layer.sustain > 0) return held;
	// Twice its decay a tone is inaudible.
	return std::min(held, static_cast<double>(layer.attack + layer.hold + 2 * layer.decay));
}

double ScoreReader::SecondsABeat() const {
	return 60 / static_cast<double>(score_.piece ? score_.piece->tempo : score_.tempo);
}

double ScoreReader::GivenSeconds() const {
	return score_.piece ? score_.piece->Beats() * SecondsABeat() : static_cast<double>(score_.seconds);
}

double ScoreReader::Seconds() const {
	if (const double given = GivenSeconds(); given > 0) return given;
	if (score_.loop) throw JsonError("a loop needs its length in seconds, or a harmony");
	double end = 0;
	for (const Part& part : score_.parts) {
		const bool inRoom = part.reverb > 0 || part.echo > 0;
		const double tail = inRoom ? static_cast<double>(score_.roomSize) : 0;
		for (const Note& note : Notes(part)) {
			for (const Layer& layer : part.layers) {
				end = std::max(end, note.start + static_cast<double>(layer.delay) + Sounding(layer, note) + tail);
			}
		}
	}
	return end;
}

std::vector<std::string> ScoreReader::Words(const Part& part) const {
	std::vector<std::vector<std::string>> lines;
	for (const std::string& line : part.notes) {
		std::istringstream text(line);
		lines.emplace_back();
		for (std::string word; text >> word;) {
			if (word != "|") lines.back().push_back(word);
		}
	}
	std::vector<std::string> words;
	const auto add = [&](const auto& line) { words.insert(words.end(), line.begin(), line.end()); };
	if (!part.drawn || lines.size() < 2 || !score_.piece) {
		for (const auto& line : lines) add(line);
		return words;
	}
	// Never the same line twice in a row.
	std::minstd_rand chance(static_cast<unsigned>(score_.seed) * 131u + static_cast<unsigned>(lines.size()));
	chance.discard(3);
	std::size_t last = chance() % lines.size();
	while (static_cast<double>(words.size()) * static_cast<double>(part.step) < score_.piece->Beats()) {
		last = (last + 1 + chance() % (lines.size() - 1)) % lines.size();
		if (lines[last].empty()) break;
		add(lines[last]);
	}
	return words;
}

std::vector<Note> ScoreReader::Notes(const Part& part) const {
	const std::vector<std::string> words = Words(part);
	if (words.empty() || part.step <= 0) throw JsonError("a part needs notes and a step");

	const double step = static_cast<double>(part.step);
	double begin = 4 * static_cast<double>(part.first);
	double end = begin + step * static_cast<double>(words.size());
	if (score_.piece || score_.loop)
		end = part.last > 0 ? 4 * static_cast<double>(part.last) : GivenSeconds() / SecondsABeat();
	if (part.scatter > 0) return Strewn(part, GivenSeconds());

	std::minstd_rand chance(static_cast<unsigned>(score_.seed));
	const auto differ = [&] { return static_cast<float>(chance()) / static_cast<float>(chance.max()) * 2 - 1; };
	std::vector<Note> notes;
	std::size_t lastWord = 0;  // where the notes begin that a "-" holds
	for (std::size_t i = 0; begin + static_cast<double>(i) * step < end - 1e-6; ++i) {
		const std::string& word = words[i % words.size()];
		if (word == "-") {
			// Every note of the held word grows by a full step, without the gate: half a beat at
			// tempo 60 and gate 0.9 goes from 0.45 to 0.95 s.
			for (std::size_t n = lastWord; n < notes.size(); ++n) notes[n].length += step * SecondsABeat();
			continue;
		}
		// Set before the test for silence, so that a "-" after a "." lengthens nothing.
		lastWord = notes.size();
		if (word == ".") continue;
		const double beat = begin + static_cast<double>(i) * step;
		// At full swing a pair of steps divides 2 to 1.
		const double late = i % 2 == 1 ? static_cast<double>(part.swing) * step / 3 : 0;
		Note note;
		// Only ever later, by 0 to `loose` seconds, so that no note falls before its step.
		note.start = (beat + late) * SecondsABeat() + static_cast<double>(part.loose * (differ() + 1)) / 2;
		note.length = step * static_cast<double>(part.gate) * SecondsABeat();
		note.strength *= 1 + part.loose * 10 * differ();
		ReadWord(word, part, beat, note, notes);
	}

	// Struck instruments ring as long as they do by themselves.
	double ring = 0;
	bool sustains = false;
	for (const Layer& layer : part.layers) {
		if (layer.decay > 0 && layer.sustain <= 0) {
			ring = std::max(ring, static_cast<double>(layer.attack + layer.hold + layer.decay));
		} else {
			sustains = true;
		}
	}
	for (Note& note : notes) {
		if (note.pitch != Struck) continue;
		note.pitch = 60;
		note.length = sustains ? std::max(note.length, ring) : ring;
	}
	return notes;
}

void ScoreReader::ReadWord(const std::string& text, const Part& part, double beat, Note note,
						   std::vector<Note>& notes) const {
	std::string word = text;
	// Marks count for the whole word and multiply: "c4+e4!!" makes both notes 1.5625 times as
	// strong.
	while (word.size() > 1 && (word.back() == '!' || word.back() == '?')) {
		note.strength *= word.back() == '!' ? 1.25f : 0.55f;
		word.pop_back();
	}
	const float from = PitchNamed(part.from);
	const auto add = [&](float pitch) {
		note.pitch = pitch;
		notes.push_back(note);
	};
	std::istringstream together(word);
	for (std::string one; std::getline(together, one, '+');) {
		if (one == "x") {
			add(Struck);
		} else if (one == "*" || std::isdigit(static_cast<unsigned char>(one[0]))) {
			if (!score_.piece) throw JsonError(fmt::format("\"{}\" needs a harmony", text));
			// The beat of the step itself, so that a late note still takes the chord of its step.
			const Chord chord = score_.piece->At(beat);
			if (one == "*") {
				// Rich chords go without their root, which would only thicken them; the bass has it.
				for (std::size_t i = chord.tones.size() > 4 ? 1 : 0; i < chord.tones.size(); ++i) {
					add(Above(from, (chord.root + chord.tones[i]) % 12));
				}
				continue;
			}
			float octaves = 0;
			// Stops at the digit that `one` begins with; 1'' is 24 semitones up.
			for (; one.back() == '\'' || one.back() == ','; one.pop_back()) octaves += one.back() == ',' ? -12.f : 12.f;
			add(Above(from, chord.root) +
				static_cast<float>(chord.Degree(std::stoi(one), Chord::Named(score_.piece->key).root)) + octaves);
		} else {
			add(PitchNamed(one));
		}
	}
}

std::vector<Note> ScoreReader::Strewn(const Part& part, double end) const {
	if (end <= 0) throw JsonError("strewn notes need a length in seconds, or a harmony");
	std::minstd_rand chance(static_cast<unsigned>(score_.seed) * 31u + static_cast<unsigned>(part.scatter));
	const auto draw = [&] { return static_cast<double>(chance()) / static_cast<double>(chance.max()); };
	Part once = part;
	// Without this, Notes would call Strewn again without end.
	once.scatter = 0;
	const std::vector<Note> kinds = Notes(once);
	std::vector<Note> notes;
	for (int i = 0; i < part.scatter && !kinds.empty(); ++i) {
		Note note = kinds[static_cast<std::size_t>(i) % kinds.size()];
		// In a loop a note may run over the end; elsewhere room is left for its length.
		const double room = score_.loop ? end : std::max(end - note.length, 0.0);
		// Each note has its own slot: with 4 in 8 seconds, the third starts between 4 and 6.
		note.start = (i + draw()) / part.scatter * room;
		note.pitch += part.spread * static_cast<float>(draw() * 2 - 1);
		note.strength *= static_cast<float>(0.4 + 0.6 * draw());
		notes.push_back(note);
	}
	return notes;
}

REGISTER_ASSET(Instrument);

}  // namespace engine
