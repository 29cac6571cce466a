#pragma once

#include "engine/scene/Component.h"
#include "game/sound/SoundData.h"

namespace engine {
class AudioSource;
}

namespace game {

// Plays one record at its place, and goes back to the sound manager when that has ended or its object is switched off.
class SoundEmitter : public engine::Component {
public:
	void Init(SoundRecord data);
	const SoundRecord& Data() const { return soundData; }

	void SetMixerGroup(const std::string& group);
	void WithRandomPitch(float min, float max);  // added to the present pitch
	void WithNormalPitch();
	void IsMusic() { SetInSpace(false); }
	void Is3DSound() { SetInSpace(true); }
	void WithVolume(float volume);
	void WithLoop();
	void SetMute(bool mute);

	void PlaySound();
	void PlaySoundWithDelay(int times = 1);
	void StopSound();

protected:
	void Disabled() override;

private:
	void SetInSpace(bool inSpace);
	engine::Routine PlayToTheEnd(double delay);

	engine::Ref<engine::AudioSource> audioSource;
	SoundRecord soundData;
	engine::RoutineHandle playingCoroutine;

	BOOST_DESCRIBE_CLASS(SoundEmitter, (engine::Component), (), (), (audioSource))
};

}  // namespace game
