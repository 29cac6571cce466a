#pragma once

#include "engine/scene/Component.h"
#include "engine/timeline/TimelinePlan.h"

namespace engine {

// Plays a timeline: cutscenes, and whatever else happens by the clock.
class Director : public Component {
public:
	void SetTimeline(const Asset<TimelinePlan>& timeline);

	// The tracks are this director's own: mute them, bind them, change their clips. A change of clips while it plays
	// takes effect with RebuildGraph.
	const std::vector<std::unique_ptr<TimelineTrack>>& Tracks();
	// Empty when there is none.
	TimelineTrack* FindTrack(std::string_view name);
	void SetBinding(const TimelineTrack& track, Object* object);
	void RebuildGraph();

	void Play();
	void Pause() { playing_ = false; }
	// Back at the beginning.
	void Stop();
	bool IsPlaying() const { return playing_; }
	float Time() const { return time_; }

	Event<> Finished;

protected:
	void Started() override;
	void Frame() override;
	void Disabled() override;

private:
	struct Line {
		Ref<Object> bound;
		bool isBound = false;
		std::unique_ptr<TrackMixer> mixer;
		std::vector<std::unique_ptr<ClipBehaviour>> behaviours;
	};

	Object* BoundTo(std::size_t track) const;
	void Show();
	void Signal(float from, float to);

	Asset<TimelinePlan> timeline_;
	bool playOnAwake_ = false;
	bool loops_ = false;

	std::vector<std::unique_ptr<TimelineTrack>> tracks_;
	std::vector<Line> lines_;  // beside tracks_
	bool built_ = false;
	bool playing_ = false;
	float time_ = 0;
	float signalled_ = -1;  // markers up to here have been told

	BOOST_DESCRIBE_CLASS(Director, (Component), (Play, Pause, Stop), (), (timeline_, playOnAwake_, loops_))
};

}  // namespace engine
