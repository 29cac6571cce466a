/*
 * Turns a timeline's JSON into tracks. Reading keeps each track as JSON and builds them all once
 * as a trial, so a faulty one fails at loading. MakeTracks parses that JSON again at each call,
 * which gives every caller objects of its own.
 */
#include "engine/timeline/TimelinePlan.h"

namespace engine {

REGISTER_ASSET(TimelinePlan);

namespace {

struct WrittenTimeline {
	float length = 0;
	std::vector<Json> tracks;
};
BOOST_DESCRIBE_STRUCT(WrittenTimeline, (), (length, tracks))

}  // namespace

void AssetKind<TimelinePlan>::Read(const Json& json, TimelinePlan& plan) {
	WrittenTimeline written;
	ReadJson(json, written, {.strict = true});
	plan.tracks_ = written.tracks;
	plan.length_ = written.length;
	for (const auto& track : plan.MakeTracks()) {  // tells every fault now, and the end of the last clip
		// The written length is only the least: with length 5, a clip at 4 that lasts 3 makes it
		// 7.
		for (const auto& clip : track->Clips()) plan.length_ = std::max(plan.length_, clip->at + clip->length);
		for (const auto& marker : track->markers) plan.length_ = std::max(plan.length_, marker.at);
	}
}

std::vector<std::unique_ptr<TimelineTrack>> TimelinePlan::MakeTracks() const {
	std::vector<std::unique_ptr<TimelineTrack>> tracks;
	for (const Json& written : tracks_) {
		if (!written.is_object() || written.size() != 1) json_detail::Mismatch("a track", written);
		const std::string type = written.begin().key();
		const TrackKind* kind = TrackKind::Find(type);
		if (!kind) throw JsonError(fmt::format("there is no track \"{}\"", type));
		Json fields = written.begin().value();
		Json clips = Json::array();
		if (const auto found = fields.find("clips"); found != fields.end()) {
			clips = *found;
			// Not a described field of the track, so it must be gone before the strict read; the
			// clips are read one by one as the kind's own clip type.
			fields.erase("clips");
		}
		try {
			tracks.push_back(kind->make(fields));
			for (const Json& clip : clips) tracks.back()->clips_.push_back(kind->makeClip(clip));
		} catch (const std::exception& error) {
			throw JsonError(fmt::format("{}: {}", type, error.what()));
		}
	}
	return tracks;
}

}  // namespace engine
