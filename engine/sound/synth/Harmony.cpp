/*
 * Turns chord names into semitones and tells which chord sounds at a beat. A name is split into
 * its letter, a sharp or flat, and a quality that must match the table exactly. At parses the name
 * anew on each call; Read has gone through all passes by then, so a misspelt chord fails at
 * loading.
 */
#include "engine/sound/synth/Harmony.h"

#include <sstream>

namespace engine {

namespace {

// Tones past the octave stay above 12, so 14 is the ninth. The second place matters: Degree takes
// it for the third of suspended chords.
const std::pair<std::string_view, std::vector<int>> Qualities[] = {
	{"", {0, 4, 7}},
	{"m", {0, 3, 7}},
	{"7", {0, 4, 7, 10}},
	{"m7", {0, 3, 7, 10}},
	{"maj7", {0, 4, 7, 11}},
	{"9", {0, 4, 7, 10, 14}},
	{"m9", {0, 3, 7, 10, 14}},
	{"maj9", {0, 4, 7, 11, 14}},
	{"6", {0, 4, 7, 9}},
	{"m6", {0, 3, 7, 9}},
	{"sus2", {0, 2, 7}},
	{"sus4", {0, 5, 7}},
	{"add9", {0, 4, 7, 14}},
	{"7sus4", {0, 5, 7, 10}},
	{"dim", {0, 3, 6}},
	{"m7b5", {0, 3, 6, 10}},
	{"m11", {0, 3, 7, 10, 17}},
	{"6/9", {0, 4, 7, 9, 14}},
	{"5", {0, 7}},
};

}  // namespace

Chord Chord::Named(std::string_view name) {
	// The index of a letter is its semitone above C: E is 4, F is 5, B is 11. A blank would be
	// found here too, so it is refused below.
	constexpr std::string_view Letters = "C D EF G A B";
	const std::size_t letter = name.empty() ? std::string_view::npos : Letters.find(name[0]);
	if (name.empty() || name[0] == ' ' || letter == std::string_view::npos) {
		throw JsonError(fmt::format("there is no chord \"{}\"", name));
	}
	Chord chord;
	chord.root = static_cast<int>(letter);
	std::string_view quality = name.substr(1);
	if (quality.starts_with('#') || (quality.starts_with('b') && quality != "b5")) {
		// A flat adds 11 instead of taking 1 away, which keeps the root from going negative: Cb is
		// 11.
		chord.root = (chord.root + (quality[0] == '#' ? 1 : 11)) % 12;
		quality.remove_prefix(1);
	}
	for (const auto& [known, tones] : Qualities) {
		if (known != quality) continue;
		chord.tones = tones;
		return chord;
	}
	throw JsonError(fmt::format("there is no chord \"{}\"", name));
}

int Chord::Degree(int degree, int key) const {
	// The lower and the higher form of each degree.
	constexpr int Forms[7][2] = {{0, 0}, {1, 2}, {3, 4}, {5, 6}, {6, 7}, {8, 9}, {10, 11}};
	constexpr std::string_view Major = "x.x.xx.x.x.x";
	// Degrees count from 1. The ninth is (9 - 1) / 7 = 1 octave up with the forms of the second,
	// so a chord with tone 14 gives 2 + 12 = 14.
	const int octave = (degree - 1) / 7 * 12;
	const auto& forms = Forms[(degree - 1) % 7];
	for (const int tone : tones) {
		if (tone % 12 == forms[1] || tone % 12 == forms[0]) return tone % 12 + octave;
	}
	const bool isThird = (degree - 1) % 7 == 2;
	if (isThird && tones.size() > 2) return tones[1] % 12 + octave;  // a suspended chord has another in its place
	// The higher form is taken if the key has it. For D5 in C the high third is 2 + 4 = 6, not in
	// the scale, so the lower one, 3, is used.
	const bool highIsInKey = Major[static_cast<std::size_t>((root + forms[1] - key + 12) % 12)] == 'x';
	return forms[highIsInKey ? 1 : 0] + octave;
}

Chord Harmony::At(double beat) const {
	// Beats past the end start over: with four chords, beat 18 is in bar 0, at its third beat,
	// where a second chord would sound. There must be at least one chord.
	const auto bar = static_cast<std::size_t>(std::max(beat, 0.0) / 4) % chords.size();
	std::istringstream words(chords[bar]);
	std::string first, second;
	words >> first >> second;
	return Chord::Named(!second.empty() && std::fmod(beat, 4) >= 2 ? second : first);
}

Harmony Harmony::Pass(int number) const {
	Harmony played = *this;
	// With two entries in `further`, passes 0 to 3 play the beginning, the first, the second and
	// the beginning again.
	const auto turn = static_cast<std::size_t>(number) % (further.size() + 1);
	if (turn > 0) played.chords = further[turn - 1];
	return played;
}

void AssetKind<Harmony>::Read(const Json& json, Harmony& harmony) {
	ReadJson(json, harmony, {.strict = true});
	if (harmony.chords.empty() || harmony.tempo <= 0) throw JsonError("a harmony needs chords and a tempo");
	Chord::Named(harmony.key);
	for (const auto& chords : harmony.further) {
		if (chords.size() != harmony.chords.size()) throw JsonError("what follows must be as long as the beginning");
	}
	for (int pass = 0; pass <= static_cast<int>(harmony.further.size()); ++pass) {
		const Harmony played = harmony.Pass(pass);
		// Chords change every two beats at most, so these steps meet each one that can sound.
		for (double beat = 0; beat < played.Beats(); beat += 2) played.At(beat);
	}
}
REGISTER_ASSET(Harmony);

}  // namespace engine
