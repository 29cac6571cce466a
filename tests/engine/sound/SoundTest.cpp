/*
 * Listens to the sound engine without a real loudspeaker and measures what comes out. Sources are
 * played in a world, Listen returns the mixed frames, and Part tells how strongly one pitch is in
 * them, so tests compare loudness and sides as numbers. Changes to sources and mixer reach the
 * sound with the next step of the world, which Hear makes before it listens. Some tests never open
 * any loudspeakers and check only the timing or the mixer's figures.
 */
#include "engine/sound/Sound.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/base/Workers.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioListener.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/StemPlayer.h"
#include "engine/sound/Stems.h"

namespace {

using namespace engine;

// The two pitches serve different measurements: 200 Hz shows loudness, while 9000 Hz differs
// clearly between the ears when a sound comes from one side.
constexpr const char* Beep = R"({"seconds": 1, "loudness": -12, "peak": -1,
	"parts": [{"layers": [{"hz": 200}, {"hz": 9000, "level": 0.5}], "step": 1, "gate": 1}]})";
// Base lies within Music, so it gets Music's volume and low pass on top of its own, and it starts
// out silent at -80.
constexpr const char* Groups = R"({"groups": [
	{"name": "Music", "volume": "Music", "lowPass": "LowPassMusic"},
	{"name": "Base", "parent": "Music", "volume": "BaseV", "start": -80},
	{"name": "Audio", "volume": "Audio"}]})";

// How much of it sounds at a pitch, 1 being a full tone.
float Part(const std::vector<float>& heard, int side, double hz) {
	double re = 0, im = 0;
	// Left and right values alternate, so a frame is two values and side 0 or 1 picks one of them.
	const std::size_t frames = heard.size() / 2;
	for (std::size_t i = 0; i < frames; ++i) {
		const double turn = 2 * 3.14159265358979 * hz * static_cast<double>(i) / Samples::Rate;
		re += static_cast<double>(heard[2 * i + static_cast<std::size_t>(side)]) * std::cos(turn);
		im += static_cast<double>(heard[2 * i + static_cast<std::size_t>(side)]) * std::sin(turn);
	}
	// A sine of full level gives half the number of frames in the sum, hence the 2.
	return static_cast<float>(2 * std::hypot(re, im) / static_cast<double>(frames));
}

class Listening : public testing::Test {
protected:
	Listening() {
		Clock::Reset();
		Content::Put("sound", "Beep", ParseJsonText(Beep));
		Content::Put("mixer", "City", ParseJsonText(Groups));
		Sound::Current().SetMixer(Content::Load<Mixer>("City"));
	}
	~Listening() override { Content::Close(); }

	AudioSource& Source(std::string group = "Audio") {
		AudioSource& source = world.Create("Horn").Add<AudioSource>();
		source.SetClip(Asset<SoundClip>("Beep"));
		source.SetGroup(std::move(group));
		source.SetInSpace(false);
		return source;
	}
	void Open() {
		Sound::Current().Open(Loudspeakers::OpenSilently());
		// Waits until the clip has been made; otherwise the first measurement could find silence.
		Content::Load<SoundClip>("Beep").Get();
	}
	std::vector<float> Hear(double seconds = 0.2) {
		world.Step(0.01);
		Sound::Current().Speakers()->Listen(0.1);  // until changes have settled
		return Sound::Current().Speakers()->Listen(seconds);
	}

	World world;
};

TEST_F(Listening, SoundsLastAsLongWithoutLoudspeakers) {
	AudioSource& source = Source();
	source.Play();
	// The clip lasts 1 s: at 0.9 it still plays, at 1.1 it is over.
	world.Step(0.9);
	EXPECT_TRUE(source.IsPlaying());
	world.Step(0.2);
	EXPECT_FALSE(source.IsPlaying());

	source.SetPitch(2);
	source.Play();
	world.Step(0.05);
	// At pitch 2 the clip takes 0.5 s, and 0.55 s have passed.
	world.Step(0.5);
	EXPECT_FALSE(source.IsPlaying()) << "an octave higher it takes half the time";

	source.Play();
	// Three seconds are six times what the clip takes now, but they come right after Play, and the
	// sound has to be heard at least once.
	world.Step(3);
	EXPECT_TRUE(source.IsPlaying()) << "a slow frame doesn't swallow it";
	world.Step(0.01);

	// The game's time stands still from here on, and the loop has to outlast 3.5 s of steps all
	// the same.
	Clock::SetScale(0);
	source.SetLoop(true);
	source.Play();
	for (int i = 0; i < 7; ++i) world.Step(0.5);
	EXPECT_TRUE(source.IsPlaying());
	source.Owner().SetActive(false);
	EXPECT_FALSE(source.IsPlaying());
	source.Owner().SetActive(true);
	EXPECT_TRUE(source.IsPlaying()) << "it plays on awake";
}

TEST_F(Listening, TheGameTurnsGroupsByName) {
	Mixer& mixer = Sound::Current().Mix();
	EXPECT_EQ(mixer.Get("BaseV"), -80);
	// At -80 a group counts as fully silent, not as the 0.0001 that the decibels would give.
	EXPECT_EQ(mixer.Loudness("Base"), 0);
	mixer.Set("BaseV", 0);
	mixer.Set("Music", -20);
	// -20 dB is a factor of 0.1 and Base itself is at 0 dB, a factor of 1, so 0.1 remains.
	EXPECT_NEAR(mixer.Loudness("Base"), 0.1f, 1e-5) << "a group is as loud as its parent lets it be";
	EXPECT_EQ(mixer.Loudness("Audio"), 1);
	mixer.Set("LowPassMusic", 500);
	EXPECT_EQ(mixer.LowPass("Base"), 500);
	EXPECT_EQ(mixer.LowPass("Audio"), Mixer::Open);
	EXPECT_THROW(mixer.Set("Bass", 0), std::out_of_range);
}

TEST_F(Listening, WhatIsHeardFollowsVolumeMuteAndGroup) {
	AudioSource& source = Source();
	source.SetLoop(true);
	source.Play();
	Open();
	// The measure for all that follows, so the test depends on proportions and not on how loud the
	// clip happens to be.
	const float full = Part(Hear(), 0, 200);
	EXPECT_GT(full, 0.05f);
	source.SetVolume(0.5f);
	EXPECT_NEAR(Part(Hear(), 0, 200), full / 2, full / 20);
	Sound::Current().Mix().Set("Audio", -80);
	EXPECT_LT(Part(Hear(), 0, 200), full / 500);
	Sound::Current().Mix().Set("Audio", 0);
	source.SetMute(true);
	EXPECT_LT(Part(Hear(), 0, 200), full / 500);
	source.SetMute(false);
	source.SetVolume(1);
	// The source went on through the silence in its loop, so it is back at full strength without
	// another Play.
	EXPECT_NEAR(Part(Hear(), 0, 200), full, full / 20) << "silence took nothing from its time";
}

TEST_F(Listening, ThingsAreHeardFromWhereTheyStand) {
	Object& hero = world.Create("Hero");
	// The hero is far from the camera on purpose. The source at 105 is 5 away from the hero but
	// 105 from the camera, beyond the 50 at which it falls silent: distance counts from the
	// target, left and right from the camera's rotation.
	hero.SetPosition({100, 0, 0});
	Object& camera = world.Create("Camera");
	camera.Add<AudioListener>().SetTarget(&hero);
	AudioSource& source = Source();
	source.SetInSpace(true);
	source.SetLoop(true);
	source.SetDistances(1, 50);
	source.Owner().SetPosition({105, 0, 0});
	source.Play();
	Open();
	auto heard = Hear();
	const float near = Part(heard, 1, 9000);
	EXPECT_GT(near, 2 * Part(heard, 0, 9000)) << "on the right";
	camera.SetRotation(FromEuler({0, 180, 0}));
	heard = Hear();
	EXPECT_GT(Part(heard, 0, 9000), 2 * Part(heard, 1, 9000)) << "turned round it is on the left";
	source.Owner().SetPosition({120, 0, 0});
	EXPECT_LT(Part(Hear(), 0, 9000), near / 2);
	// Now 100 away from the hero, twice the largest distance.
	source.Owner().SetPosition({200, 0, 0});
	EXPECT_LT(Part(Hear(), 0, 9000), near / 500);
}

TEST_F(Listening, OfACrowdOfSoundsTheLoudestAreHeard) {
	// Twice as many as can sound at once, and all of them start first, so the loud one has to take
	// a voice from a faint one.
	for (int i = 0; i < 2 * Loudspeakers::Voices; ++i) {
		AudioSource& faint = Source();
		faint.SetVolume(0.01f);
		faint.SetLoop(true);
		faint.Play();
	}
	Open();
	Hear();
	AudioSource& loud = Source();
	// It doesn't loop, but Hear needs only about 0.3 s of its one second.
	loud.Play();
	EXPECT_GT(Part(Hear(), 0, 200), 0.05f);
}

TEST_F(Listening, MusicIsMuffledAndItsLayersStayInStep) {
	Content::Put("sound", "Layer", ParseJsonText(R"({"seconds": 1, "loop": true, "stereo": true, "loudness": -14,
		"parts": [{"layers": [{"hz": 200}, {"hz": 4000}], "step": 1, "gate": 1}]})"));
	const auto samples = Content::Load<SoundClip>("Layer").Get();
	const auto stem = [&](float loudness) {
		return StemPlayer::Stem{samples, loudness, samples, samples, 0, samples->Frames()};
	};
	StemPlayer player;
	const auto play = [&](float first, float second, float lowPass) {
		player.Turn({stem(first), stem(second)}, lowPass);
		// As many values as a second has frames, which is half a second in stereo. The first
		// filling takes in the change of loudness; the second overwrites it and is the one
		// measured.
		std::vector<int16_t> frames(Samples::Rate);
		player.Fill(frames);
		player.Fill(frames);
		std::vector<float> heard;
		for (const int16_t value : frames) heard.push_back(static_cast<float>(value) / 32768);
		return heard;
	};
	const auto one = play(0.5f, 0, Mixer::Open);
	const auto both = play(0.5f, 0.5f, Mixer::Open);
	// Twice the strength is possible only if both layers are at the same point of the wave; a
	// shift between them would cancel part of it.
	EXPECT_NEAR(Part(both, 0, 200), 2 * Part(one, 0, 200), 0.02) << "the layer that came later adds up wave by wave";
	const auto muffled = play(0.5f, 0, 500);
	EXPECT_LT(Part(muffled, 0, 4000), Part(one, 0, 4000) / 30);
	EXPECT_GT(Part(muffled, 0, 200), Part(one, 0, 200) * 0.8f);
}

TEST_F(Listening, TheMusicOfASceneFollowsItsGroups) {
	Content::Put("harmony", "Bar", ParseJsonText(R"({"tempo": 120, "chords": ["C"]})"));
	Content::Put("piece", "Layer", ParseJsonText(R"({"harmony": "Bar", "stereo": true,
		"parts": [{"layers": [{"hz": 200}], "step": 1, "gate": 1}]})"));
	Object& player = world.Create("Music");
	// Inactive until its stems have been read, so it doesn't awake without them.
	player.SetActive(false);
	ReadJson(ParseJsonText(R"({"stems": [{"piece": "Layer", "group": "Base"}]})"), player.Add<Stems>());
	player.SetActive(true);
	Open();
	Hear();
	EXPECT_LT(Part(Hear(), 0, 200), 0.001f);
	Sound::Current().Mix().Set("BaseV", 0);
	// This step notices that the group has become audible and orders the piece; what it hears is
	// of no interest.
	Hear();
	Workers::Finish();  // it is made only now
	EXPECT_GT(Part(Hear(), 0, 200), 0.05f);
	player.SetActive(false);
	EXPECT_LT(Part(Hear(), 0, 200), 0.001f);
}

}  // namespace
