/*
 * Asks Sound for voices and remembers by number only the one that Play began, 0 meaning none.
 */
#include "engine/sound/AudioSource.h"

#include "engine/scene/ClassInfo.h"
#include "engine/sound/Sound.h"

namespace engine {

REGISTER_COMPONENT(AudioSource);

void AudioSource::Play() {
	Stop();
	if (clip && IsActive()) main_ = Sound::Current().Play(*this, *clip, 1, true);
}

void AudioSource::Stop() {
	if (main_) Sound::Current().Stop(std::exchange(main_, 0));
}

bool AudioSource::IsPlaying() const {
	return main_ && Sound::Current().IsPlaying(main_);
}

void AudioSource::PlayOneShot(const SoundClip& shot, float shotVolume) {
	if (IsActive()) Sound::Current().Play(*this, shot, shotVolume, false);
}

void AudioSource::Enabled() {
	if (playOnAwake) Play();
}

void AudioSource::Disabled() {
	main_ = 0;
	// One-shots have no number kept here, so they can only be ended by way of their source.
	Sound::Current().StopAll(*this);
}

}  // namespace engine
