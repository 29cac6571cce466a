/*
 * Turns descriptions of sounds and pieces into samples and checks the samples themselves. Short
 * scores are read, settled and synthesised directly, while harmonies, clips and pieces go through
 * Content, which is closed after each test so that nothing carries over. Two tests open the game's
 * own content and hold its footsteps and music layers to rules that a new asset could break.
 */
#include "engine/sound/synth/Synthesiser.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/sound/Piece.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/synth/Loudness.h"
#include "engine/sound/synth/Score.h"

namespace {

using namespace engine;

class Synthesis : public testing::Test {
protected:
	~Synthesis() override { Content::Close(); }

	// Unknown fields are refused, so a misspelt one in a test can't go unnoticed. Settle has to
	// come before a score is synthesised or its notes are read.
	static Score Read(const std::string& text) {
		auto score = ParseJson<Score>(text, {.strict = true});
		score.Settle();
		return score;
	}
};

int Highest(const Samples& samples) {
	int highest = 0;
	for (const int16_t value : samples.values) highest = std::max(highest, std::abs(static_cast<int>(value)));
	return highest;
}

TEST_F(Synthesis, TheSameTextGivesTheSameSound) {
	// The % is replaced by the seed. Noise and detuned voices are in it so that another seed has
	// something to change.
	const std::string text = R"({"seed": %, "loudness": 0, "parts": [
		{"layers": [{"wave": "Noise", "decay": 0.1}, {"wave": "Saw", "voices": 3, "detune": 20}], "reverb": 0.3}]})";
	const auto with = [&](const std::string& seed) {
		return Synthesise(Read(std::string(text).replace(text.find('%'), 1, seed)));
	};
	const Samples first = with("1");
	EXPECT_EQ(first.values, with("1").values);
	EXPECT_NE(first.values, with("2").values);
	EXPECT_GT(Highest(first), 20000);
	// About 29490: a tenth of the range stays free.
	EXPECT_LE(Highest(first), 32767 * 0.9) << "however loud it is asked to be, it isn't cut off";
	EXPECT_LT(std::abs(first.values.back()), 30) << "and it ends in silence";
}

TEST_F(Synthesis, ALoopGoesOnWhereItEnds) {
	const Samples loop = Synthesise(Read(R"({"seconds": 1, "loop": true, "parts": [
		{"layers": [{"hz": 100, "attack": 0.25, "release": 0.25, "sustain": 1}], "notes": ["x x"], "step": 0.5, "gate": 1,
		 "reverb": 0.5, "echo": 0.3}]})"));
	ASSERT_EQ(loop.Frames(), static_cast<std::size_t>(Samples::Rate));
	int largestStep = 0;
	for (std::size_t i = 1; i < loop.values.size(); ++i) {
		largestStep = std::max(largestStep, std::abs(loop.values[i] - loop.values[i - 1]));
	}
	// The way from the last value back to the first must be no larger than the largest between two
	// neighbours inside, or the loop would click. Reverb and echo make this hard, since their ends
	// have to sound on at the beginning without making the loop longer than its second.
	EXPECT_LE(std::abs(loop.values.front() - loop.values.back()), largestStep);
	// Silence would pass the check of the seam, too.
	EXPECT_GT(Highest(loop), 3000);
}

TEST_F(Synthesis, NotesFollowTheHarmony) {
	Content::Put("harmony", "Song", ParseJsonText(R"({"key": "C", "tempo": 120, "chords": ["Am7", "F G7sus4"]})"));
	const auto pitches = [](const std::string& part) {
		const Score score = Read(R"({"harmony": "Song", "parts": [{"layers": [{}], )" + part + "}]}");
		std::vector<int> pitches;
		for (const Note& note : ScoreReader(score).Notes(score.parts[0]))
			pitches.push_back(static_cast<int>(note.pitch));
		return pitches;
	};
	using testing::ElementsAre;
	// With c3 as 48, the first bar's Am7 gives A at 57 and its third C at 60. In the second bar F
	// and G7sus4 share the time: the fifth of F is 60, the octave of G is 67.
	EXPECT_THAT(pitches(R"("notes": ["1 3 5 8"], "step": 2, "from": "c3")"), ElementsAre(57, 60, 60, 67));
	// The root, third, fifth and seventh of Am7, each moved into the octave from 48: A 57, C 48, E
	// 52, G 55.
	EXPECT_THAT(pitches(R"("notes": ["* . - ."], "step": 1, "from": "c3", "last": 1)"), ElementsAre(57, 48, 52, 55));
	// The sixth above A is F at 65, and the comma takes it an octave down to 53. Notes written by
	// name don't depend on the chord: 61 and 75.
	EXPECT_THAT(pitches(R"("notes": ["6, c#4+eb5?"], "step": 2, "last": 1)"), ElementsAre(53, 61, 75));
}

TEST_F(Synthesis, NamesTheWordThatIsNoNote) {
	// The "3" would be fine with a harmony, as in the test before; here there is none that it
	// could count from.
	for (const char* word : {"h4", "c", "c#", "3", "c4++d4", "y"}) {
		Content::Put("sound", word,
					 ParseJsonText(fmt::format(R"({{"parts": [{{"layers": [{{}}], "notes": ["{}"]}}]}})", word)));
		EXPECT_THROW(Content::Load<SoundClip>(word), ContentError) << word;
	}
}

TEST_F(Synthesis, StepsAreHeardAsLongAsOneWalks) {
	Content::Open("content");
	for (const std::string& address : Content::Addresses<SoundClip>()) {
		if (address.find("steps/") == std::string::npos || address.ends_with("Jump")) continue;
		const auto steps = Content::Load<SoundClip>(address).Get();
		// Whatever is below a twentieth of the loudest value counts as silence.
		const int faint = Highest(*steps) / 20;
		std::size_t silence = 0, longest = 0;
		// Walking repeats the clip, so a pause may run over its end: 0.3 s at the end and 0.2 s at
		// the start are one pause of 0.5 s. Going round twice finds it whole.
		for (std::size_t i = 0; i < 2 * steps->values.size(); ++i) {  // and on into the next round
			silence = std::abs(steps->values[i % steps->values.size()]) > faint ? 0 : silence + 1;
			longest = std::max(longest, silence);
		}
		EXPECT_LT(longest, Samples::Rate * 0.45) << address;
	}
}

TEST_F(Synthesis, HighTonesCountMoreThanDeepOnes) {
	struct Case {
		double hz;
		float lufs;  // at full level on one side, by another program
	};
	for (const Case& each : {Case{60, -6.6f}, Case{997, -3.01f}, Case{4000, 0.27f}}) {
		std::vector<float> tone(Samples::Rate);
		for (std::size_t i = 0; i < tone.size(); ++i)
			tone[i] =
				static_cast<float>(std::sin(2 * 3.14159265358979 * each.hz * static_cast<double>(i) / Samples::Rate));
		EXPECT_NEAR(Loudness(tone), each.lufs, 0.1) << each.hz;
		// Two equal sides have twice the energy, which is 3.01 dB more.
		EXPECT_NEAR(Loudness(tone, tone), each.lufs + 3.01f, 0.1) << "on both sides";
	}
}

// Any of the city's layers may be added to any other at any moment.
TEST_F(Synthesis, TheLayersOfTheCitysMusicFitTogether) {
	Content::Open("content");
	for (const char* layer : {"Base", "Club", "Funny", "Spacey", "Percussion", "Chase", "BoomBox"}) {
		// 64 beats at 112 a minute, about 34.29 s. Layers of any other length would drift apart
		// when they repeat.
		EXPECT_DOUBLE_EQ(Content::Load<Piece>(layer).Seconds(), 64 * 60 / 112.0) << layer;
	}
}

TEST_F(Synthesis, APieceIsNeverPlayedTwiceAlike) {
	// Chords and passes both have two turns, so the third playing gets the chords and loudness of
	// the first again. What still differs must come from the drawn notes and their loose timing.
	Content::Put("harmony", "Turns", ParseJsonText(R"({"tempo": 120, "chords": ["C"], "further": [["Am7"]]})"));
	Content::Put("piece", "Walk", ParseJsonText(R"({"harmony": "Turns", "stereo": true, "passes": [0, -6],
		"parts": [{"layers": [{}], "notes": ["1 . 3 .", "5 . 1 ."], "drawn": true, "loose": 0.02}]})"));
	const auto& walk = Content::Load<Piece>("Walk");
	const auto loudness = [](const Samples& samples) {
		double sum = 0;
		for (const int16_t value : samples.values) sum += value * value;
		return std::sqrt(sum);
	};
	const auto first = walk.Play(0).Get(), second = walk.Play(1).Get(), third = walk.Play(2).Get();
	EXPECT_NE(first->values, third->values) << "not even when its chords begin anew";
	// The second pass is at -6 dB, which is a factor of about 0.5; the tolerance leaves room for
	// its other chord and notes.
	EXPECT_NEAR(loudness(*second) / loudness(*first), 0.5, 0.15);
	EXPECT_GT(first->Seconds(), walk.Seconds()) << "it rings on into the next";
}

}  // namespace
