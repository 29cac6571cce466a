#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"

namespace engine {

// Lets its object make sounds. They end when it is hidden, and a clip lasts as long as it lasts, heard or not.
class AudioSource : public Component {
public:
	// From the beginning, in place of what it played.
	void Play();
	void Stop();
	bool IsPlaying() const;
	// Beside whatever else it plays, to its end.
	void PlayOneShot(const SoundClip& clip, float volume = 1);

	const Asset<SoundClip>& Clip() const { return clip; }
	void SetClip(Asset<SoundClip> newClip) { clip = std::move(newClip); }
	const std::string& Group() const { return group; }
	void SetGroup(std::string mixerGroup) { group = std::move(mixerGroup); }
	bool Loops() const { return loop; }
	void SetLoop(bool on) { loop = on; }
	void SetPlayOnAwake(bool on) { playOnAwake = on; }
	float Volume() const { return volume; }
	void SetVolume(float newVolume) { volume = newVolume; }
	float Pitch() const { return pitch; }
	void SetPitch(float newPitch) { pitch = newPitch; }  // 2 is an octave up and twice as fast
	bool IsMuted() const { return mute; }
	void SetMute(bool on) { mute = on; }
	// Off: as loud and as central everywhere.
	bool IsInSpace() const { return inSpace; }
	void SetInSpace(bool on) { inSpace = on; }
	// Metres: at full loudness up to the first, not heard beyond the second.
	float MinDistance() const { return minDistance; }
	float MaxDistance() const { return maxDistance; }
	void SetDistances(float full, float silent) { minDistance = full, maxDistance = silent; }

protected:
	void Enabled() override;
	void Disabled() override;

private:
	Asset<SoundClip> clip;
	std::string group;
	bool loop = false;
	bool playOnAwake = true;
	bool mute = false;
	bool inSpace = true;
	float volume = 1;
	float pitch = 1;
	float minDistance = 2;
	float maxDistance = 45;
	int main_ = 0;  // the voice that Play began

	BOOST_DESCRIBE_CLASS(AudioSource, (Component), (), (),
						 (clip, group, loop, playOnAwake, mute, inSpace, volume, pitch, minDistance, maxDistance))
};

}  // namespace engine
