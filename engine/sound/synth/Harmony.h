#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/content/Content.h"

namespace engine {

// The tones of a chord, counted in semitones from its root.
struct Chord {
	int root = 0;  // 0 is C
	std::vector<int> tones{0, 4, 7};

	// "Am7", "F#maj9", "Gsus4", "C". Throws JsonError.
	static Chord Named(std::string_view name);
	// The degree as musicians count it (3 is the third, 9 the ninth), in semitones above the root: the chord's own, or
	// else the one in the major scale on `key`.
	int Degree(int degree, int key) const;
};

// What all stems of a piece have in common, so that any of them fit together.
struct Harmony {
	std::string key = "C";            // major; a piece in A minor has the tones of C
	float tempo = 120;                // beats a minute
	std::vector<std::string> chords;  // one a bar of four beats, or two parted by a blank
	// What it goes on with when it is played again and again, in turn; all as long as the first.
	std::vector<std::vector<std::string>> further;

	double Beats() const { return 4 * static_cast<double>(chords.size()); }
	Chord At(double beat) const;
	Harmony Pass(int number) const;  // from 0
};
BOOST_DESCRIBE_STRUCT(Harmony, (), (key, tempo, chords, further))

template <>
struct AssetKind<Harmony> {
	static constexpr const char* Name = "harmony";
	static void Read(const Json& json, Harmony& harmony);
};

}  // namespace engine
