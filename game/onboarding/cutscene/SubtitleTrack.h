#pragma once

#include "engine/timeline/TimelineTrack.h"

namespace game {

// What a clip says: an entry of the string table of the text that shows it.
class SubtitleBehavior : public engine::ClipBehaviour {
public:
	std::string subtitleText;
	bool consumed = false;  // has been written
};

class SubtitleClip : public engine::TimelineClip {
public:
	std::string subtitleText;
	std::unique_ptr<engine::ClipBehaviour> CreatePlayable(engine::Object& owner) const override;
	BOOST_DESCRIBE_CLASS(SubtitleClip, (TimelineClip), (subtitleText), (), ())
};

// Writes its clips into the text that it is bound to, and hides it in between.
class SubtitleTrack : public engine::TimelineTrack {
public:
	std::unique_ptr<engine::TrackMixer> CreateTrackMixer(engine::Object& owner, int inputCount) const override;
	BOOST_DESCRIBE_CLASS(SubtitleTrack, (TimelineTrack), (), (), ())
};

class SubtitleTrackMixer : public engine::TrackMixer {
public:
	void ProcessFrame(std::span<const Input> inputs, engine::Object* bound) override;
};

}  // namespace game
