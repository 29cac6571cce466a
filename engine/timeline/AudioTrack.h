#pragma once

#include "engine/sound/SoundClip.h"
#include "engine/timeline/TimelineTrack.h"

namespace engine {

// A sound that begins with its clip and ends with it at the latest.
class AudioClip : public TimelineClip {
public:
	Asset<SoundClip> audio;  // may be exchanged until it plays
	float volume = 1;
	BOOST_DESCRIBE_CLASS(AudioClip, (TimelineClip), (audio, volume), (), ())
};

// Plays through the AudioSource of its object; adds one that is the same everywhere when there is none.
class AudioTrack : public TimelineTrack {
public:
	std::unique_ptr<TrackMixer> CreateTrackMixer(Object& owner, int inputCount) const override;
	BOOST_DESCRIBE_CLASS(AudioTrack, (TimelineTrack), (), (), ())
};

}  // namespace engine
