#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/sound/Mixer.h"
#include "game/sound/SoundBuilder.h"
#include "game/sound/SoundEmitter.h"

namespace game {

class SoundInitializer;

// Plays every sound of the game that isn't music in layers. It keeps the emitters, sees to it that no record plays too
// often at once, and follows the player's switches for music and sounds. It lives as long as the program.
class SoundManager : public engine::Component {
public:
	static inline engine::Ref<SoundManager> Instance;
	static void CreateInstance();
	void Init();

	SoundBuilder CreateSound() { return SoundBuilder(*this); }
	// Stops the first emitter that plays the sound, whoever asked for it.
	void StopSound(Sounds sound);
	// Everything falls silent, and all begins anew.
	void ClearSoundManager();

	void SetMusicMute(bool useMusic);
	void SetSoundMute(bool useSFX);
	bool muteSound = false;
	bool muteMusic = false;
	static void SetMuteSounds(const std::vector<engine::Ref<SoundEmitter>>& emitters, bool isMute);

	// --- for requests and emitters
	bool CanPlaySound(const SoundData& data) const;
	int CountActive(const SoundData& data) const;  // all records of the same sound
	bool IsSoundActive(const SoundData& data) const { return CountActive(data) > 0; }
	static bool IsVoice(const SoundData& data);
	bool HearsFanfare() const;
	const std::string& GroupOf(const SoundData& data) const;
	SoundEmitter& Get();
	void AddActiveSoundEmitters(SoundEmitter& emitter);
	// False when it wasn't active.
	bool RemoveActiveSoundEmitters(SoundEmitter& emitter);
	void ReturnToPool(SoundEmitter& emitter);
	const std::vector<engine::Ref<SoundEmitter>>& ActiveEmitters() const { return activeSoundEmitters; }

protected:
	void Disabled() override;

private:
	engine::Asset<engine::Template> soundEmitterPrefab;
	engine::Ref<SoundInitializer> soundInitializer;
	engine::Asset<engine::Mixer> mixer;
	std::string soundMixerGroup = "Audio";
	std::string musicMixerGroup = "Music";
	std::size_t maxPoolSize = 100;
	int maxSoundInstances = 30;  // of one record at once
	int maxVoices = 3;           // that say the same at once, with whatever record

	std::vector<engine::Ref<SoundEmitter>> activeSoundEmitters;  // in the order in which they began
	std::vector<engine::Ref<SoundEmitter>> soundPool;            // those that wait

	BOOST_DESCRIBE_CLASS(SoundManager, (engine::Component), (), (),
						 (soundEmitterPrefab, soundInitializer, mixer, soundMixerGroup, musicMixerGroup, maxPoolSize,
						  maxSoundInstances, maxVoices))
};

}  // namespace game
