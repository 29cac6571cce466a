/*
 * Lets the heaviest clip of a track sound through one AudioSource on the bound object. The volume
 * follows the clip's weight each frame, so fades are heard, but the source is stopped and started
 * only when the chosen clip changes.
 */
#include "engine/timeline/AudioTrack.h"

#include "engine/sound/AudioSource.h"

namespace engine {

REGISTER_TRACK(AudioTrack, AudioClip);

namespace {

class AudioMixer : public TrackMixer {
	void ProcessFrame(std::span<const Input> inputs, Object* bound) override {
		const AudioClip* now = nullptr;
		float weight = 0;
		for (const Input& input : inputs) {
			// Strictly greater, so of equal weights the earlier clip wins and one of weight 0 is
			// not chosen.
			if (input.weight > weight) now = dynamic_cast<const AudioClip*>(input.clip), weight = input.weight;
		}
		if (!bound) return;
		AudioSource* source = bound->Get<AudioSource>();
		if (!source) {
			source = &bound->Add<AudioSource>();
			source->SetInSpace(false);
		}
		if (now) source->SetVolume(now->volume * weight);
		if (now == std::exchange(playing_, now)) return;
		source->Stop();
		if (!now || !now->audio) return;
		source->SetClip(now->audio);
		source->Play();
	}
	void Stopped(Object* bound) override {
		if (auto* source = bound && playing_ ? bound->Get<AudioSource>() : nullptr) source->Stop();
		playing_ = nullptr;
	}
	const AudioClip* playing_ = nullptr;
};

}  // namespace

std::unique_ptr<TrackMixer> AudioTrack::CreateTrackMixer(Object&, int) const {
	return std::make_unique<AudioMixer>();
}

}  // namespace engine
