/*
 * Runs a timeline's clock: each frame moves the time on, hands the clips' weights to the mixers
 * and then tells the markers that were passed. Tracks are made on first demand, mixers and
 * behaviours by Play when none are built. lines_ runs parallel to tracks_, so both must be filled
 * and cleared together. Stop ends the mixers and has the graph built again next time, whereas
 * Pause only halts the clock.
 */
#include "engine/timeline/Director.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/timeline/SignalReceiver.h"

namespace engine {

REGISTER_COMPONENT(Director);

void Director::SetTimeline(const Asset<TimelinePlan>& timeline) {
	// Comes first, while the old tracks and bindings are still there for their mixers to be
	// stopped with.
	Stop();
	timeline_ = timeline;
	tracks_.clear();
	lines_.clear();
	built_ = false;
}

const std::vector<std::unique_ptr<TimelineTrack>>& Director::Tracks() {
	if (tracks_.empty() && timeline_) {
		tracks_ = timeline_->MakeTracks();
		lines_.resize(tracks_.size());
	}
	return tracks_;
}

TimelineTrack* Director::FindTrack(std::string_view name) {
	for (const auto& track : Tracks()) {
		if (track->name == name) return track.get();
	}
	return nullptr;
}

void Director::SetBinding(const TimelineTrack& track, Object* object) {
	for (std::size_t i = 0; i < tracks_.size(); ++i) {
		if (tracks_[i].get() == &track) lines_[i].bound = object, lines_[i].isBound = true;
	}
}

void Director::RebuildGraph() {
	Tracks();
	for (std::size_t i = 0; i < tracks_.size(); ++i) {
		const auto& clips = tracks_[i]->Clips();
		// After Stop the old mixers have had their call already, and built_ is false.
		if (built_ && lines_[i].mixer) lines_[i].mixer->Stopped(BoundTo(i));
		lines_[i].mixer = tracks_[i]->CreateTrackMixer(Owner(), static_cast<int>(clips.size()));
		lines_[i].behaviours.clear();
		for (const auto& clip : clips) lines_[i].behaviours.push_back(clip->CreatePlayable(Owner()));
	}
	built_ = true;
}

void Director::Started() {
	if (playOnAwake_) Play();
}

void Director::Disabled() {
	Stop();
}

void Director::Play() {
	if (!timeline_ || playing_) return;
	if (!built_) RebuildGraph();
	playing_ = true;
	Show();
}

void Director::Stop() {
	const bool hadBegun = playing_ || time_ > 0;
	playing_ = false;
	time_ = 0;
	signalled_ = -1;
	if (!hadBegun) return;
	for (std::size_t i = 0; i < lines_.size(); ++i) {
		if (lines_[i].mixer) lines_[i].mixer->Stopped(BoundTo(i));
	}
	built_ = false;  // what has been used up is fresh again next time
}

void Director::Frame() {
	if (!playing_) return;
	const float length = timeline_->Length();
	const float from = time_;
	time_ += Clock::Delta();
	if (loops_ && length > 0 && time_ >= length) {
		Signal(from, length);
		time_ = std::fmod(time_, length);
		signalled_ = -1;
	}
	// Shown before the signals, so a reaction finds the objects as they are at the new time.
	Show();
	Signal(from, time_);
	if (!playing_ || loops_ || time_ < length) return;
	// Comes before Finished, so a handler finds the time at 0 and may call Play again.
	Stop();
	Finished();
}

void Director::Show() {
	std::vector<TrackMixer::Input> inputs;
	for (std::size_t i = 0; i < lines_.size(); ++i) {
		if (tracks_[i]->muted || !lines_[i].mixer) continue;
		inputs.clear();
		for (std::size_t c = 0; c < lines_[i].behaviours.size(); ++c) {
			const TimelineClip& clip = *tracks_[i]->Clips()[c];
			// The clip's own time is negative before it begins: at 3 seconds, a clip at 4 gets -1.
			inputs.push_back({clip.Weight(time_), time_ - clip.at, &clip, lines_[i].behaviours[c].get()});
		}
		lines_[i].mixer->ProcessFrame(inputs, BoundTo(i));
	}
}

// A reaction may stop the director or destroy it.
void Director::Signal(float from, float to) {
	// Gathered first, with copied names and receivers held by Ref, since a reaction may change the
	// tracks or destroy a receiver that is still to be told.
	std::vector<std::pair<Ref<SignalReceiver>, std::string>> due;
	for (std::size_t i = 0; i < tracks_.size(); ++i) {
		if (tracks_[i]->muted) continue;
		Object* bound = BoundTo(i);
		auto* receiver = bound ? bound->Get<SignalReceiver>() : nullptr;
		for (const SignalMarker& marker : tracks_[i]->markers) {
			// Both ends of the range count, so signalled_ keeps a marker that lies exactly on a
			// frame's time from being told twice. Its start at -1 lets a marker at 0 through in
			// the first frame.
			if (receiver && marker.at > signalled_ && marker.at >= from && marker.at <= to)
				due.emplace_back(receiver, marker.signal);
		}
	}
	signalled_ = to;
	const Ref<Director> self = this;
	for (const auto& [receiver, signal] : due) {
		if (receiver) receiver->Receive(signal);
		if (!self) return;
	}
}

// A binding set in code wins even when it is null, which is why isBound is kept apart. Otherwise
// the path is looked up at each call, and an empty one means the director's own object.
Object* Director::BoundTo(std::size_t track) const {
	if (lines_[track].isBound) return lines_[track].bound;
	const std::string& path = tracks_[track]->binding;
	return path.empty() ? &Owner() : Owner().Find(path);
}

}  // namespace engine
