#pragma once

#include <memory>
#include <vector>

#include "engine/scene/World.h"
#include "engine/sound/Loudspeakers.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/SoundClip.h"

namespace engine {

class AudioListener;
class AudioSource;
class StemPlayer;

// All that sounds. It keeps the time of every sound itself, so that without loudspeakers the game goes the same way;
// with them, the loudest sounds of the moment get one of their voices.
class Sound : public System {
public:
	static Sound& Current() { return World::Current().Use<Sound>(); }
	Sound();
	~Sound() override;

	// Sound comes out only from here on.
	void Open(std::unique_ptr<Loudspeakers> loudspeakers);
	bool IsAudible() const { return loudspeakers_ != nullptr; }
	Loudspeakers* Speakers() const { return loudspeakers_.get(); }

	Mixer& Mix() { return mixer_; }
	void SetMixer(const Mixer& mixer) { mixer_ = mixer; }
	void SetListener(AudioListener& listener);
	const std::shared_ptr<StemPlayer>& Music() const { return music_; }

private:
	friend class AudioSource;
	friend class Stems;
	struct Voice {
		int id;
		SoundClip clip;
		Ref<AudioSource> source;
		float volume;
		bool isMain;       // follows the source's loop
		double place = 0;  // seconds into the clip
		int speaker = -1;  // the number of its voice in the loudspeakers
		bool hasBegun = false;
	};

	int Play(AudioSource& source, const SoundClip& clip, float volume, bool isMain);
	bool IsPlaying(int id) const;
	void Stop(int id);
	void StopAll(const AudioSource& source);
	void SetMusic(std::shared_ptr<StemPlayer> music);
	void EndMusic(const std::shared_ptr<StemPlayer>& music);

	void BeginFrame() override;
	void LateFrame() override;
	void FindLoudspeakersAgain();
	Loudspeakers::Setting SettingOf(const Voice& voice) const;
	void Silence(Voice& voice);

	Mixer mixer_;
	std::vector<Voice> voices_;
	int lastId_ = 0;
	Ref<AudioListener> listener_;
	std::shared_ptr<StemPlayer> music_;
	std::unique_ptr<Loudspeakers> loudspeakers_;
	double nextLook_ = 0;  // whether they are still connected
};

}  // namespace engine
