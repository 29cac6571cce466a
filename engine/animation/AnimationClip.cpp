/*
 * Turns a clip's JSON into data that is ready to play: events in order of time, curves for the
 * parts of things and, for a body, poses at even steps. Reading settles "like" first and takes
 * length and looping before tracks and body, which depend on both. The BodyScore lives only while
 * the body is recorded; afterwards Sample just blends the two stored poses around the place asked
 * for.
 */
#include "engine/animation/AnimationClip.h"

#include "engine/animation/BodyScore.h"

namespace engine {

REGISTER_ASSET(AnimationClip);

namespace {

struct KeyHead {
	float at = 0;
	KeyEase ease = KeyEase::Smooth;
};
constexpr std::string_view KeyHeadNames[] = {"at", "ease"};

// A new field has to be named in the BOOST_DESCRIBE_STRUCT below as well, or reflection doesn't
// see it.
struct WrittenClip {
	float length = 1;
	bool loops = false;
	bool mirrored = false;
	float stride = 0;
	float lag = 0;
	std::string pose;
	std::vector<Json> keys;
	std::vector<Json> over;
	std::vector<Json> events;
	std::map<std::string, std::vector<Json>> tracks;
	std::map<std::string, Json> sets;
};
BOOST_DESCRIBE_STRUCT(WrittenClip, (), (length, loops, mirrored, stride, lag, pose, keys, over, events, tracks, sets))

struct WrittenEvent {
	float at = 0;
	std::string call;
	Json value;
};
BOOST_DESCRIBE_STRUCT(WrittenEvent, (), (at, call, value))

void AddKeys(BodyScore& score, const std::vector<Json>& keys, const BodyScore::Values& start) {
	bool atStart = false;
	for (const Json& key : keys) {
		// Declared outside the try so that the error can name the key's time; it says 0 when the
		// time itself can't be read.
		KeyHead head;
		try {
			if (key.contains("at")) ReadJson(key["at"], head.at);
			if (key.contains("ease")) ReadJson(key["ease"], head.ease, {.strict = true});
			BodyScore::Values values = BodyScore::ReadValues(key, KeyHeadNames);
			// A first key may name a few bones only. Laid over the start values it becomes a whole
			// one, so what it leaves out begins from there. Without such a key the start values
			// themselves become the key at 0.
			if (head.at <= 0) {
				atStart = true;
				BodyScore::Values all = start;
				all.Apply(values);
				values = all;
			}
			score.AddKey(head.at, values, head.ease);
		} catch (const std::exception& error) {
			throw JsonError(fmt::format("key at {}: {}", head.at, error.what()));
		}
	}
	if (!atStart) score.AddKey(0, start, KeyEase::Smooth);
}

AnimationClip::Track ReadTrack(const std::string& name, const std::vector<Json>& rows, const AnimationClip& clip) {
	AnimationClip::Track track;
	const auto colon = name.find(':');
	if (colon == std::string::npos) throw JsonError("track \"" + name + "\" has no \":\" before what it moves");
	track.path = name.substr(0, colon);
	track.property = name.substr(colon + 1);
	const bool isPlace = track.property == "move" || track.property == "turn" || track.property == "scale";
	for (const Json& row : rows) {
		std::vector<float> numbers;
		KeyEase ease = KeyEase::Smooth;
		for (const Json& item : row) {
			if (item.is_string())
				ReadJson(item, ease, {.strict = true});
			else
				ReadJson(item, numbers.emplace_back());
		}
		// Places need a time and three numbers. For other properties the first row sets the count:
		// after [0, 1] each later row needs two numbers as well. [0.4, -70, 0, 0, "Out"] gives
		// three curves a key at 0.4, with -70, 0 and 0.
		const std::size_t wanted = isPlace ? 4 : track.values.empty() ? numbers.size() : track.values.size() + 1;
		if (numbers.size() != wanted || wanted < 2)
			throw JsonError("track \"" + name + "\": each row is a time and the same count of values");
		track.values.resize(numbers.size() - 1);
		for (std::size_t i = 1; i < numbers.size(); ++i) track.values[i - 1].Add({numbers[0], numbers[i], ease});
	}
	if (clip.loops) {
		for (auto& curve : track.values) curve.SetPeriod(clip.length);
	}
	return track;
}

void RecordBody(const WrittenClip& written, AnimationClip& clip) {
	BodyScore score;
	BodyScore::Values start = BodyScore::Values::Resting();
	if (!written.pose.empty()) start.Apply(Content::Load<BodyScore::Values>(written.pose));
	AddKeys(score, written.keys, start);
	// Before "over" is applied, so that its keys replace those of both halves. A clip of 1.2
	// seconds is mirrored at 0.6.
	if (written.mirrored) score.AddMirroredHalf(clip.length / 2);
	if (!written.over.empty()) {
		// All that "over" names is forgotten before its first key is added; done key by key, a
		// later one would wipe out what an earlier one had just added.
		for (const Json& key : written.over) score.Forget(BodyScore::ReadValues(key, KeyHeadNames));
		AddKeys(score, written.over, {});
	}
	if (clip.loops) score.SetPeriod(clip.length);
	score.SetLag(written.lag);

	// Both ends get a pose: 0.5 seconds make 15 steps and 16 poses. A very short clip still has
	// one step and so two poses.
	const int steps = std::max(1, static_cast<int>(std::ceil(clip.length * AnimationClip::FramesPerSecond)));
	for (int i = 0; i <= steps; ++i)
		clip.frames.push_back(score.At(clip.length * static_cast<float>(i) / static_cast<float>(steps)));
}

}  // namespace

void AssetKind<AnimationClip>::Read(const Json& json, AnimationClip& clip) {
	clip.written = json;
	if (const auto like = json.find("like"); like != json.end()) {
		clip.written = Content::Load<AnimationClip>(like->get<std::string>()).written;
		// Replaces whole fields: a clip with its own "keys" keeps none of the other's. The merged
		// JSON stays in written, so a clip that is like this one gets the inherited fields too.
		clip.written.update(json);
		clip.written.erase("like");
	}
	WrittenClip written;
	ReadJson(clip.written, written, {.strict = true});
	if (written.length <= 0) throw JsonError("a clip needs a length");

	clip.length = written.length;
	clip.loops = written.loops;
	clip.stride = written.stride;
	clip.sets = written.sets;
	for (const Json& item : written.events) {
		WrittenEvent event;
		ReadJson(item, event, {.strict = true});
		if (event.at < 0 || event.at > clip.length)
			throw JsonError("event \"" + event.call + "\" lies outside the clip");
		clip.events.push_back({event.at, event.call, event.value});
	}
	// Stable, so that events of the same time are called in the order in which they were written.
	std::ranges::stable_sort(clip.events, {}, &AnimationClip::KeyEvent::at);
	for (const auto& [track, rows] : written.tracks) clip.tracks.push_back(ReadTrack(track, rows, clip));
	// Without any of the three frames stays empty, by which Animator knows that the clip moves no
	// body.
	if (!written.keys.empty() || !written.over.empty() || !written.pose.empty()) RecordBody(written, clip);
}

void AnimationClip::Sample(float part, Pose& pose) const {
	if (frames.empty()) return;
	// With 16 poses a part of 0.5 is place 7.5: pose 7, blended halfway to pose 8. At 1 it is the
	// last pose and there is nothing to blend with.
	const float place = glm::clamp(part, 0.f, 1.f) * static_cast<float>(frames.size() - 1);
	const auto before = std::min(static_cast<std::size_t>(place), frames.size() - 1);
	pose = frames[before];
	if (before + 1 < frames.size()) Blend(pose, frames[before + 1], place - static_cast<float>(before));
}

}  // namespace engine
