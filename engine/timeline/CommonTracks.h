#pragma once

#include "engine/timeline/TimelineTrack.h"

namespace engine {

// Only markers.
class SignalTrack : public TimelineTrack {
	BOOST_DESCRIBE_CLASS(SignalTrack, (TimelineTrack), (), (), ())
};

// Its object is active while one of its clips runs.
class ActivationTrack : public TimelineTrack {
public:
	std::unique_ptr<TrackMixer> CreateTrackMixer(Object& owner, int inputCount) const override;
	BOOST_DESCRIBE_CLASS(ActivationTrack, (TimelineTrack), (), (), ())
};

// Lets its object's Animator go into a state when a clip begins.
class AnimationStateClip : public TimelineClip {
public:
	std::string state;
	int layer = 0;
	BOOST_DESCRIBE_CLASS(AnimationStateClip, (TimelineClip), (state, layer), (), ())
};
class AnimationTrack : public TimelineTrack {
public:
	std::unique_ptr<TrackMixer> CreateTrackMixer(Object& owner, int inputCount) const override;
	BOOST_DESCRIBE_CLASS(AnimationTrack, (TimelineTrack), (), (), ())
};

}  // namespace engine
