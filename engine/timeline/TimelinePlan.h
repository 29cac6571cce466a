#pragma once

#include "engine/content/Content.h"
#include "engine/timeline/TimelineTrack.h"

namespace engine {

// A timeline as it is written:
//   {"length": 20, "tracks": [
//      {"SignalTrack": {"name": "EventTrack", "markers": [{"at": 19.5, "signal": "Ended"}]}},
//      {"ActivationTrack": {"name": "Close-up", "binding": "Cameras/Face", "clips": [{"at": 4, "length": 3}]}}]}
class TimelinePlan {
public:
	float Length() const { return length_; }
	// Each director has tracks of its own, which it may change.
	std::vector<std::unique_ptr<TimelineTrack>> MakeTracks() const;

private:
	friend struct AssetKind<TimelinePlan>;
	float length_ = 0;
	std::vector<Json> tracks_;
};

template <>
struct AssetKind<TimelinePlan> {
	static constexpr auto Name = "timeline";
	static void Read(const Json& json, TimelinePlan& plan);
};

}  // namespace engine
