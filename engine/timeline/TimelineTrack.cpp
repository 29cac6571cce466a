/*
 * Keeps the kinds of track by name and works out how much a clip counts at a time.
 */
#include "engine/timeline/TimelineTrack.h"

#include <map>

namespace engine {

// Local to a function, so the map exists when the first static registration needs it, whatever
// order files are initialized in.
static std::map<std::string_view, TrackKind>& Kinds() {
	static std::map<std::string_view, TrackKind> kinds;
	return kinds;
}

void TrackKind::Add(std::string_view name, TrackKind kind) {
	Kinds().emplace(name, kind);
}

const TrackKind* TrackKind::Find(std::string_view name) {
	const auto found = Kinds().find(name);
	return found == Kinds().end() ? nullptr : &found->second;
}

float TimelineClip::Weight(float time) const {
	if (time < at || time >= at + length) return 0;
	const float in = fadeIn > 0 ? (time - at) / fadeIn : 1;
	const float out = fadeOut > 0 ? (at + length - time) / fadeOut : 1;
	// A clip at 4 with length 3 and fadeIn 2 gives min(0.5, 1, 1) at 5.
	return std::min({in, out, 1.f});
}

}  // namespace engine
