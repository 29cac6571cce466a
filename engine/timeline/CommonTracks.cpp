/*
 * Mixers that switch an object on and off, or drive an Animator, by which clips have weight.
 * Activation is set anew each frame, whereas a cross-fade starts only when the clip differs from
 * that of the frame before.
 */
#include "engine/timeline/CommonTracks.h"

#include "engine/animation/Animator.h"

namespace engine {

REGISTER_TRACK(SignalTrack, TimelineClip);
REGISTER_TRACK(ActivationTrack, TimelineClip);
REGISTER_TRACK(AnimationTrack, AnimationStateClip);

namespace {

class ActivationMixer : public TrackMixer {
	void ProcessFrame(std::span<const Input> inputs, Object* bound) override {
		const bool runs = std::ranges::any_of(inputs, [](const Input& input) { return input.weight > 0; });
		if (bound) bound->SetActive(runs);
	}
	void Stopped(Object* bound) override {
		if (bound) bound->SetActive(false);
	}
};

class AnimationMixer : public TrackMixer {
	void ProcessFrame(std::span<const Input> inputs, Object* bound) override {
		const TimelineClip* now = nullptr;
		for (const Input& input : inputs) {
			// The last clip with weight wins, however small that weight: where two overlap, the
			// later in the list takes over.
			if (input.weight > 0) now = input.clip;
		}
		auto* animator = bound ? bound->GetInChildren<Animator>() : nullptr;
		if (const auto* clip = dynamic_cast<const AnimationStateClip*>(now); clip && now != last_ && animator)
			animator->CrossFade(clip->state, clip->fadeIn, clip->layer);
		// Null in a gap between clips, so the same clip triggers again when it is entered anew.
		last_ = now;
	}
	const TimelineClip* last_ = nullptr;
};

}  // namespace

std::unique_ptr<TrackMixer> ActivationTrack::CreateTrackMixer(Object&, int) const {
	return std::make_unique<ActivationMixer>();
}

std::unique_ptr<TrackMixer> AnimationTrack::CreateTrackMixer(Object&, int) const {
	return std::make_unique<AnimationMixer>();
}

}  // namespace engine
