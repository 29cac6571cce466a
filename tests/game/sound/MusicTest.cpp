/*
 * Lets simulated time pass over the layered city music and compares two views of it: the layers
 * the system says are active and those the mixer has at full volume. Tests switch the music on,
 * send game events or override the layers, and wait long enough for fades to end before they
 * compare. The muffling filter and the dip under a fanfare are read from the same mixer.
 */
#include <gtest/gtest.h>

#include "engine/content/Template.h"
#include "engine/sound/Sound.h"
#include "game/core/GameSettings.h"
#include "game/sound/MusicSystem.h"
#include "game/sound/SoundManager.h"
#include "game/ui/UIMaster.h"
#include "tests/game/core/CoreFixture.h"

namespace game {
namespace {

class MusicTest : public CoreFixture {
protected:
	MusicTest() : music(Start()) {}
	// The mixer is set before the music is spawned, so the music and the readings below work on
	// the same one.
	static MusicSystem& Start() {
		engine::Sound::Current().SetMixer(engine::Content::Load<engine::Mixer>("City"));
		return engine::Content::Load<engine::Template>("CityMusic").Spawn<MusicSystem>();
	}

	// The mixer's values are named after the layer with a V added, as in PercussionV. Renaming an
	// enum value therefore needs the same change in the mixer.
	static float Volume(MusicLayers layer) {
		return engine::Sound::Current().Mix().Get(std::string(engine::EnumName(layer)) + "V");
	}
	static float Cutoff() { return engine::Sound::Current().Mix().Get("LowPassMusic"); }
	// What is to be heard, by name.
	static std::set<MusicLayers> Heard() {
		std::set<MusicLayers> heard;
		for (const MusicLayers layer : engine::EnumValues<MusicLayers>()) {
			// 0 dB is full volume. A layer that is still fading in or out doesn't count, hence the
			// waits before each comparison.
			if (Volume(layer) > -0.01f) heard.insert(layer);
		}
		return heard;
	}
	std::set<MusicLayers> Timed() const { return {music.ActiveLayers().begin(), music.ActiveLayers().end()}; }

	MusicSystem& music;
};

TEST_F(MusicTest, TheCityIsNeverWithoutALayer) {
	EXPECT_TRUE(Heard().empty());
	music.EnableMusicSystem();
	Pass(1.2);
	EXPECT_EQ(Heard().size(), 1u);
	EXPECT_EQ(Heard(), Timed());
	// Another one may be the same again, and then must outlast the first one's end.
	for (int i = 0; i < 12; ++i) music.ActivateRandomlayer();
	Pass(40);
	EXPECT_EQ(music.ActiveLayers().size(), 1u);
	EXPECT_EQ(Heard(), Timed());
}

// Twenty events ask for far more layers than may play, so the limit of four has to hold while at
// least three are still on.
TEST_F(MusicTest, EventsAddOneOfTheirLayersAndFourPlayAtMost) {
	music.EnableMusicSystem();
	for (int i = 0; i < 5; ++i) {
		for (const GEvent event : {GEvent::RideCar, GEvent::NpcSlip, GEvent::PlayerSprint, GEvent::PlayerLevelChanged})
			GlobalEventSystem::Instance->CallEvent(event);
	}
	Pass(3.5);
	EXPECT_LE(music.ActiveLayers().size(), 4u);
	EXPECT_GE(music.ActiveLayers().size(), 3u);
	EXPECT_EQ(Heard(), Timed());
}

TEST_F(MusicTest, APlaceHasTheMusicForItselfUntilItsLastLayerEnds) {
	using enum MusicLayers;
	music.EnableMusicSystem();
	Pass(2);
	music.OverrideLayers(Percussion);  // in the house
	Pass(4);
	EXPECT_EQ(Heard(), std::set{Percussion});
	// Long enough for the timers of the ordinary layers to run out, which must neither end the
	// override nor add to it.
	Pass(70);
	EXPECT_EQ(Heard(), std::set{Percussion}) << "also when it was one of the timed layers";

	music.OverrideLayers(Spacey);  // its wardrobe
	Pass(2);
	EXPECT_EQ(Heard(), (std::set{Percussion, Spacey}));
	music.RemoveLayer(Spacey);
	Pass(4);
	EXPECT_EQ(Heard(), std::set{Percussion});
	music.ReleaseOverride();
	Pass(4);
	EXPECT_EQ(Heard(), Timed());

	music.OverrideLayers(Funny);  // the video editor, opened in the street
	// Removing the only layer of an override ends the override as well, without a call to
	// ReleaseOverride. Otherwise the street would stay silent.
	music.RemoveLayer(Funny);
	Pass(4);
	EXPECT_EQ(Heard(), Timed());
}

// The filter is open at 398 s, closed to 500 at 410 s and open again at 545 s. After MuteMainMusic
// a won mission must open it within 1.2 s.
TEST_F(MusicTest, AfterSomeMinutesItIsMuffledUntilSomethingGoodHappens) {
	music.EnableMusicSystem();
	Pass(398);
	EXPECT_EQ(Cutoff(), 20000);
	Pass(12);
	EXPECT_EQ(Cutoff(), 500);
	Pass(135);
	EXPECT_EQ(Cutoff(), 20000);
	music.MuteMainMusic();
	Pass(12);
	GlobalEventSystem::Instance->CallEvent(GEvent::MissionSucces);
	Pass(1.2);
	EXPECT_EQ(Cutoff(), 20000);
}

TEST_F(MusicTest, StepsBackForAFanfare) {
	GameSettings::CreateInstance();
	GameSettings::Instance->Init();
	SoundManager::CreateInstance();
	SoundManager::Instance->Init();
	music.EnableMusicSystem();
	Pass(2);
	const auto& mixer = engine::Sound::Current().Mix();
	UIMaster::Instance().PlaySound(Sounds::MissionWinFirst);
	Pass(1);
	// The layers are 8 dB down one second into the fanfare and must be back at exactly 0 eight
	// seconds later.
	EXPECT_NEAR(mixer.Get("Layers"), -8, 0.1);
	Pass(8);
	EXPECT_EQ(mixer.Get("Layers"), 0);
}

}  // namespace
}  // namespace game
