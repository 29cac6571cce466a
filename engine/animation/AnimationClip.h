#pragma once

#include <string>
#include <vector>

#include "engine/animation/KeyCurve.h"
#include "engine/animation/Pose.h"
#include "engine/content/Content.h"

namespace engine {

// One recorded movement: of a body, of the parts of a thing, or of both, with the calls that it makes on its way.
// Nod.clip.json: {"length": 0.6, "pose": "Relaxed", "keys": [{"at": 0.2, "Head": [15, 0, 0]}, {"at": 0.6, "Head": [0,
// 0, 0]}],
//                 "events": [{"at": 0.2, "call": "PlayNodSound"}]}
// The keys are those of a BodyScore, the pose one of the *.pose.json. A clip also knows "loops", "stride", "lag",
// "mirrored" (the keys are its first half, the second is their mirror image), "like" (begins as another clip), "over"
// (keys that replace all that they name), "tracks" for the parts of things and "sets" for values that they begin with.
struct AnimationClip {
	static constexpr float FramesPerSecond = 30;

	// Calls an operation of the animated object's components by name.
	struct KeyEvent {
		float at = 0;  // seconds
		std::string call;
		Json value;
	};
	// Moves a part of a thing: "Lid:turn" is a child's rotation in degrees, "Lid:move" its place against the one where
	// it stood, ":scale" the object's own size, "Icon:Image.fill" a field of a component.
	//   "tracks": {"Lid:turn": [[0, 0, 0, 0], [0.4, -70, 0, 0, "Out"]]}      each row a time and its values
	struct Track {
		std::string path;
		std::string property;
		std::vector<KeyCurve<float>> values;
	};

	float length = 1;  // seconds
	bool loops = false;
	float stride = 0;  // metres a second over the ground at which the feet don't slide; 0 for what stays in place
	std::vector<KeyEvent> events;
	std::vector<Track> tracks;
	std::map<std::string, Json> sets;  // fields that get a value when a Puppet begins it: "Face:Picture.sprite"
	std::vector<Pose> frames;          // none when it moves no body
	Json written;                      // for those that are like it

	// The body at a part of the length, 0..1.
	void Sample(float part, Pose& pose) const;
};

template <>
struct AssetKind<AnimationClip> {
	static constexpr auto Name = "clip";
	static void Read(const Json& json, AnimationClip& clip);
};

}  // namespace engine
