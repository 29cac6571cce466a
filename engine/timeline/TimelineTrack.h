#pragma once

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/scene/Object.h"

namespace engine {

// What a clip does while the timeline plays. Made anew each time the timeline's graph is built.
class ClipBehaviour {
public:
	virtual ~ClipBehaviour() = default;
};

// A stretch of time on a track. Tracks with clips of their own kind derive theirs from it.
class TimelineClip {
public:
	float at = 0;  // seconds
	float length = 1;
	float fadeIn = 0;  // seconds until it counts fully
	float fadeOut = 0;

	virtual ~TimelineClip() = default;
	virtual std::unique_ptr<ClipBehaviour> CreatePlayable(Object& owner) const {
		(void)owner;
		return std::make_unique<ClipBehaviour>();
	}
	// How much it counts at a time, 0 outside.
	float Weight(float time) const;

	BOOST_DESCRIBE_CLASS(TimelineClip, (), (at, length, fadeIn, fadeOut), (), ())
};

// A point of the timeline that tells its signal to the SignalReceiver of the object that its track is bound to.
struct SignalMarker {
	float at = 0;
	std::string signal;
};
BOOST_DESCRIBE_STRUCT(SignalMarker, (), (at, signal))

// Makes of a track's clips what is seen and heard.
class TrackMixer {
public:
	struct Input {
		float weight;
		float time;  // since the clip's start
		const TimelineClip* clip;
		ClipBehaviour* behaviour;
	};
	virtual ~TrackMixer() = default;
	// Each frame with all the track's clips, those without weight too.
	virtual void ProcessFrame(std::span<const Input> inputs, Object* bound) = 0;
	virtual void Stopped(Object* bound) { (void)bound; }
};

// One line of a timeline.
//   class SubtitleTrack : public TimelineTrack { ... };     REGISTER_TRACK(SubtitleTrack, SubtitleClip);
class TimelineTrack {
public:
	std::string name;
	bool muted = false;
	std::string binding;  // path of an object from the director's; code can bind another one
	std::vector<SignalMarker> markers;

	virtual ~TimelineTrack() = default;
	// Empty for a track that only has markers.
	virtual std::unique_ptr<TrackMixer> CreateTrackMixer(Object& owner, int inputCount) const {
		(void)owner, (void)inputCount;
		return nullptr;
	}

	const std::vector<std::unique_ptr<TimelineClip>>& Clips() const { return clips_; }
	template <class C>
	C* Clip(std::size_t index) const {
		return index < clips_.size() ? dynamic_cast<C*>(clips_[index].get()) : nullptr;
	}

private:
	friend class TimelinePlan;
	std::vector<std::unique_ptr<TimelineClip>> clips_;

	BOOST_DESCRIBE_CLASS(TimelineTrack, (), (name, muted, binding, markers), (), ())
};

struct TrackKind {
	std::unique_ptr<TimelineTrack> (*make)(const Json& fields);
	std::unique_ptr<TimelineClip> (*makeClip)(const Json& fields);

	static void Add(std::string_view name, TrackKind kind);
	static const TrackKind* Find(std::string_view name);
};

template <class T, class C>
struct TrackRegistration {
	explicit TrackRegistration(std::string_view name) {
		TrackKind::Add(name, {[](const Json& fields) -> std::unique_ptr<TimelineTrack> {
								  auto track = std::make_unique<T>();
								  ReadJson(fields, *track, {.strict = true});
								  return track;
							  },
							  [](const Json& fields) -> std::unique_ptr<TimelineClip> {
								  auto clip = std::make_unique<C>();
								  ReadJson(fields, *clip, {.strict = true});
								  return clip;
							  }});
	}
};

}  // namespace engine

#define REGISTER_TRACK(Track, ItsClip) \
	static const ::engine::TrackRegistration<Track, ItsClip> registeredTrack##Track(#Track)
