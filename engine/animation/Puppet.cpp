/*
 * Plays clips on numbered tracks, each with one animation that plays and a queue that waits.
 * SetAnimation and AddAnimation fill the tracks, and Update moves their time on, changes to what
 * waits and poses the parts through MovedParts. Completed is raised only after all tracks have
 * moved. A track without a clip counts as empty.
 */
#include "engine/animation/Puppet.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(Puppet);

void Puppet::Enabled() {
	if (!start_.empty()) SetAnimation(0, start_, true);
}

void Puppet::Frame() {
	Update(realTime_ ? Clock::RealDelta() : Clock::Delta());
}

void Puppet::SetAnimation(int track, std::string_view name, bool loop) {
	Track& at = At(track);
	at.next.clear();
	at.now = Find(name, loop);
	if (at.now.clip) SetFields(at.now.clip->sets);
	// Poses the parts at once, without waiting for the next frame.
	Update(0);
}

void Puppet::AddAnimation(int track, std::string_view name, bool loop) {
	// A finished animation that doesn't loop still holds its track, so the new one is queued
	// behind it and taken up by the next Update.
	if (!Now(track)) return SetAnimation(track, name, loop);
	At(track).next.push_back(Find(name, loop));
}

void Puppet::ClearTracks() {
	tracks_.clear();
}

Puppet::Playing Puppet::Find(std::string_view name, bool loop) const {
	const auto found = animations_.find(name);
	if (found == animations_.end() || !found->second) {
		Log::Error("\"{}\" has no animation \"{}\"", Owner().Name(), name);
		return {};
	}
	return {found->first, found->second.Get(), loop};
}

Puppet::Track& Puppet::At(int track) {
	// A negative track counts as 0; one beyond the end makes all tracks up to it, which can move
	// the others in memory.
	const auto index = static_cast<std::size_t>(std::max(track, 0));
	if (index >= tracks_.size()) tracks_.resize(index + 1);
	return tracks_[index];
}

const Puppet::Playing* Puppet::Now(int track) const {
	const auto index = static_cast<std::size_t>(std::max(track, 0));
	return index < tracks_.size() && tracks_[index].now.clip ? &tracks_[index].now : nullptr;
}

float Puppet::Length(std::string_view name) const {
	const auto found = animations_.find(name);
	return found == animations_.end() || !found->second ? 0 : found->second->length;
}

float Puppet::Time(int track) const {
	const Playing* now = Now(track);
	return now ? now->time : 0;
}

std::string_view Puppet::Current(int track) const {
	const Playing* now = Now(track);
	return now ? std::string_view(now->name) : std::string_view();
}

// Also true when nothing plays on the track.
bool Puppet::IsComplete(int track) const {
	const Playing* now = Now(track);
	return !now || now->rounds > 0;
}

void Puppet::SetSkin(const std::string& name) {
	const auto skin = skins_.find(name);
	if (skin == skins_.end()) return Log::Error("\"{}\" has no skin \"{}\"", Owner().Name(), name);
	SetFields(skin->second);
}

void Puppet::SetFields(const std::map<std::string, Json>& fields) {
	for (const auto& [field, value] : fields) {
		const auto colon = field.find(':');
		// Without a colon the field belongs to the puppet itself, and npos + 1 below wraps to 0,
		// so the whole text is the field. "Lid:Picture.colour" sets Picture.colour on the part
		// Lid.
		Object* part = colon == 0 || colon == std::string::npos ? &Owner() : Owner().Find(field.substr(0, colon));
		if (!part || !SetFieldOf(*part, std::string_view(field).substr(colon + 1), value))
			Log::Error("\"{}\" has no {} to set", Owner().Name(), field);
	}
}

void Puppet::Update(float seconds) {
	std::vector<int> completed;
	for (std::size_t i = 0; i < tracks_.size(); ++i) {
		Track& track = tracks_[i];
		if (!track.now.clip) continue;
		// An animation that stands at its end passes its length again in each Update; this keeps
		// it from being told as completed each time.
		const bool wasOver = track.now.rounds > 0 && !track.now.loop;
		track.now.time += seconds * speed_;
		while (track.now.time >= track.now.clip->length &&
			   !(track.now.rounds > 0 && !track.now.loop && track.next.empty())) {
			// Time beyond the end is carried over, so no time is lost: a clip of 1 s at 0.9 s that
			// goes on by 0.25 s starts its next round at 0.15 s.
			const float rest = track.now.time - track.now.clip->length;
			++track.now.rounds;
			if (!wasOver) completed.push_back(static_cast<int>(i));
			if (!track.next.empty() && track.next.front().clip) {
				track.now = std::move(track.next.front());
				track.next.erase(track.next.begin());
				track.now.time = rest;
				SetFields(track.now.clip->sets);
			} else if (track.now.loop) {
				track.now.time = rest;
			} else {
				break;
			}
		}
		if (!track.now.loop) track.now.time = std::min(track.now.time, track.now.clip->length);
		parts_.Move(Owner(), *track.now.clip, track.now.time);
	}
	// Listeners may start animations, which can resize tracks_, so they are told only now; one may
	// also destroy the puppet, hence the check before each call.
	const Ref<Puppet> self = this;
	for (const int track : completed) {
		if (self) Completed(track);
	}
}

}  // namespace engine
