/*
 * Checks how sounds travel from an entity that emits them through its handler to the manager,
 * which creates an emitter for each and drops it when it ends. Tests either play records directly
 * on the manager or let a Horn emit through a SoundHandler. They count emitters in two ways, as
 * those listed and those really playing, since a sound can be listed while it waits for its turn.
 */
#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/base/Reflect.h"
#include "engine/scene/ClassInfo.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Sound.h"
#include "game/core/GameSettings.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"
#include "game/sound/SoundManager.h"
#include "tests/game/core/CoreFixture.h"

namespace game {
namespace {

// Adds nothing of its own to ISoundEntity, so what is heard comes from the handler and the table
// it was given.
class Horn : public engine::Component, public ISoundEntity {
	BOOST_DESCRIBE_CLASS(Horn, (engine::Component), (), (), ())
};
REGISTER_COMPONENT(Horn);

class SoundsTest : public CoreFixture {
protected:
	// The settings are created and ready before the sound manager, and the restart in the last
	// test keeps the same order.
	SoundsTest() {
		GameSettings::CreateInstance();
		GameSettings::Instance->Init();
		SoundManager::CreateInstance();
		SoundManager::Instance->Init();
	}

	Horn& MakeHorn(const SoundTable& table) {
		Horn& horn = world.Create("Horn").Add<Horn>();
		horn.Owner().Add<SoundHandler>().Initialize(horn, table);
		return horn;
	}
	// Makes a new record at each call. Two calls with the same sound thus give two different
	// records, which matters where limits count per record.
	static SoundRecord Record(Sounds sound, bool loop = false) {
		return std::make_shared<SoundData>(SoundData{
			.sound = sound, .clip = engine::Asset<engine::SoundClip>("sounds/city/Cheer"), .loop = loop, .group = {}});
	}
	static void Play(const SoundRecord& record) { SoundManager::Instance->CreateSound().WithSoundData(record).Play(); }
	static int Listed() { return static_cast<int>(SoundManager::Instance->ActiveEmitters().size()); }
	static int Heard() {
		const auto& emitters = SoundManager::Instance->ActiveEmitters();
		// The word template is needed because the type of emitter is open in a generic lambda, and
		// < would otherwise be read as less-than.
		return static_cast<int>(std::count_if(emitters.begin(), emitters.end(), [](const auto& emitter) {
			return emitter->template Get<engine::AudioSource>()->IsPlaying();
		}));
	}
};

TEST_F(SoundsTest, EverySoundOfTheGameCanBeHeard) {
	std::set<Sounds> all;
	for (const SoundTable* table :
		 {&SoundInitializer::playerSounds, &SoundInitializer::npcSounds, &SoundInitializer::followerSounds,
		  &SoundInitializer::itemSounds, &SoundInitializer::interactablePropsSounds, &SoundInitializer::UISounds}) {
		for (const auto& [sound, records] : *table) all.insert(sound);
	}
	for (const Sounds sound : engine::EnumValues<Sounds>()) EXPECT_TRUE(all.contains(sound)) << engine::EnumName(sound);
	// Asked for in every frame, so anything else would pile up.
	for (const Sounds steps : {Sounds::PlayerWalkingSound, Sounds::PlayerSprintingSound})
		EXPECT_TRUE(SoundInitializer::playerSounds[steps].front()->loop);
}

// Of two equal sounds in one moment both are listed but one is heard, and the other joins within
// 0.25 s. The reel's record is the exception and sounds three times at once.
TEST_F(SoundsTest, ASecondOneAtOnceFollowsAMomentLater) {
	Play(Record(Sounds::PunchImpact));
	Play(Record(Sounds::PunchImpact));
	EXPECT_EQ(Listed(), 2);
	EXPECT_EQ(Heard(), 1);
	Pass(0.25);
	EXPECT_EQ(Heard(), 2);
	Pass(5);
	EXPECT_EQ(Listed(), 0);

	const std::vector<SoundRecord>& reel = SoundInitializer::UISounds[Sounds::VideoEditorResult];
	for (int i = 0; i < 3; ++i) Play(reel.front());
	EXPECT_EQ(Heard(), 3) << "a reel is heard as it stops";
}

TEST_F(SoundsTest, ARecordPlaysThirtyTimesAtMostAndALoopOnce) {
	// One shared record, so all forty plays count against the same limit: 30 are taken and 10
	// dropped. Once they have ended the record can be played again.
	const SoundRecord record = Record(Sounds::PunchImpact);
	for (int i = 0; i < 40; ++i) Play(record);
	EXPECT_EQ(Listed(), 30);
	Pass(5);
	Play(record);
	EXPECT_EQ(Listed(), 1);
	const SoundRecord steps = Record(Sounds::PlayerWalkingSound, true);
	Play(steps);
	Play(steps);
	// The one PunchImpact still playing plus a single loop; the second request for the loop added
	// nothing.
	EXPECT_EQ(Listed(), 2);
}

TEST_F(SoundsTest, AnEntityIsHeardWhereItIsUntilItStopsOrVanishes) {
	Horn& horn = MakeHorn(SoundInitializer::playerSounds);
	Horn& second = horn.Owner().Add<Horn>();
	// MakeHorn has already bound the first horn, so it is bound again here, along with a second
	// one on the same object. If bindings added up, one slip would be heard twice.
	for (Horn* one : {&second, &horn}) horn.Get<SoundHandler>()->Initialize(*one, SoundInitializer::playerSounds);
	horn.Owner().SetPosition({5, 0, 0});
	horn.OnSoundEmitted(Sounds::PlayerSlipSound);
	ASSERT_EQ(Listed(), 1) << "bound twice, heard once";
	EXPECT_EQ(SoundManager::Instance->ActiveEmitters().front()->Owner().Position(), glm::vec3(5, 0, 0));

	horn.OnSoundEmitted(Sounds::PlayerWalkingSound);
	horn.OnSoundStopped(Sounds::PlayerWalkingSound);
	// Stopping the walk takes away its own emitter alone, and the slip sound from before plays on.
	EXPECT_EQ(Listed(), 1);

	horn.OnSoundEmitted(Sounds::PlayerWalkingSound);
	// Hiding the owner ends both sounds at once, with no time passing, and later requests are
	// ignored until it is active again.
	horn.Owner().SetActive(false);
	EXPECT_EQ(Listed(), 0);
	horn.OnSoundEmitted(Sounds::PlayerWalkingSound);
	EXPECT_EQ(Listed(), 0) << "what is hidden makes no sound";

	horn.Owner().SetActive(true);
	horn.OnSoundEmitted(Sounds::PlayerWalkingSound);
	horn.Owner().Destroy();
	Pass(0.1);
	EXPECT_EQ(Listed(), 0);

	engine::Log::Recorder log;
	// An empty table has no entry for the sound, which must end in a log line and not in a crash.
	MakeHorn({}).OnSoundEmitted(Sounds::Tile0);
	EXPECT_TRUE(log.Has("The Tile0 does not exist check sound data"));
}

TEST_F(SoundsTest, SoundsOfWhatIsThrownAwayPlayOn) {
	Horn& horn = MakeHorn(SoundInitializer::itemSounds);
	// Must be called before the sound starts, so that its emitter doesn't go down with the horn
	// that is destroyed next. A thrown thing can vanish on impact while its sound is still due.
	horn.Get<SoundHandler>()->SetParentNull();
	horn.OnSoundEmitted(Sounds::ThrowOnImpactBook);
	horn.Owner().Destroy();
	Pass(0.1);
	EXPECT_EQ(Heard(), 1);
}

TEST_F(SoundsTest, TheSwitchesSilenceMusicAndSoundsApartAndHoldAtTheNextStart) {
	engine::Mixer& mixer = engine::Sound::Current().Mix();
	GameSettings::Instance->ChangeMusicSettings(false, true);
	EXPECT_EQ(mixer.Get("Music"), -80);
	EXPECT_EQ(mixer.Get("Audio"), 0);

	// Both are destroyed and given time to go before new ones are created, which makes this a new
	// start and not a second use of the old instances.
	SoundManager::Instance->Owner().Destroy();
	GameSettings::Instance->Owner().Destroy();
	Pass(0.1);
	GameSettings::CreateInstance();
	GameSettings::Instance->Init();
	SoundManager::CreateInstance();
	SoundManager::Instance->Init();
	EXPECT_EQ(mixer.Get("Music"), -80);
	GameSettings::Instance->ChangeMusicSettings(true, true);
	EXPECT_EQ(mixer.Get("Music"), 0);
}

}  // namespace
}  // namespace game
