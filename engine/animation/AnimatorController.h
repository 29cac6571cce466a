#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/animation/AnimationClip.h"
#include "engine/animation/AnimatorId.h"
#include "engine/animation/StateBehaviour.h"

namespace engine {

// The states that an animator moves through, shared by all that use it.
//   {"parameters": {"isWalking": false, "Speed": 0.0, "role": 0, "Attack": "trigger"},
//    "layers": [
//      {"name": "Body", "start": "Idle",
//       "states": {
//         "Idle": {"clip": "An_Idle_1", "next": [{"to": "Walk", "when": "isWalking"}]},
//         "Walk": {"blend": "Speed", "clips": {"0": "An_Walk_1", "1": "An_Run_1"},
//                  "next": [{"to": "Idle", "when": "not isWalking", "over": 0.2}]},
//         "Punch": {"clip": "An_Punch_1", "next": [{"to": "Idle", "after": 0.9}]}},
//       "always": [{"to": "Punch", "when": "Attack and Speed < 0.5"}]},
//      {"name": "Arms", "bones": ["Spine"], "weight": 0, "start": "Nothing", "states": {"Nothing": {}}}]}
// "always" holds in every state, or in those that "from" lists. "after" waits for that part of the clip, "over" is the
// blend in seconds, "again" lets a state follow itself. A state with "choose" passes on at once to the first of its
// list whose condition holds. A layer moves the bones it names and all below them; a state without a clip leaves them
// alone.
class AnimatorController {
public:
	enum class Kind { Bool, Int, Float, Trigger };
	struct Parameter {
		std::string name;
		AnimatorId id;
		Kind kind = Kind::Bool;
		float initial = 0;
	};
	struct Condition {
		enum class Is { Above, Below, Equal, Different };
		int parameter = 0;
		Is is = Is::Different;
		float value = 0;
	};
	struct Transition {
		int to = 0;
		std::vector<Condition> when;
		std::vector<int> from;  // states; none means all
		float after = -1;       // part of the clip; below 0 it doesn't matter
		float over = 0.15f;     // seconds
		bool again = false;
	};
	struct Motion {
		float at = 0;  // value of the blend parameter
		int slot = 0;
	};
	struct State {
		std::string name;
		AnimatorId id;
		std::vector<Motion> motions;
		int blend = -1;    // parameter
		int speedBy = -1;  // parameter that multiplies the speed
		float speed = 1;
		std::vector<std::shared_ptr<const StateBehaviour>> behaviours;
		std::vector<Transition> next;
		std::vector<Transition> choose;
	};
	struct Layer {
		std::string name;
		float weight = 1;
		BoneMask bones = AllBones;
		int start = 0;
		std::vector<State> states;
		std::vector<Transition> always;
	};
	// The clips by the name that the controller gives them; animators can put others in their place.
	struct Slot {
		std::string name;
		const AnimationClip* clip;
	};

	const std::vector<Parameter>& Parameters() const { return parameters_; }
	const std::vector<Layer>& Layers() const { return layers_; }
	const std::vector<Slot>& Slots() const { return slots_; }

	// -1 when there is none.
	int FindParameter(AnimatorId id) const;
	int FindState(int layer, AnimatorId id) const;
	int FindSlot(std::string_view clip) const;

private:
	friend struct AssetKind<AnimatorController>;
	friend class ControllerReader;

	std::vector<Parameter> parameters_;
	std::vector<Layer> layers_;
	std::vector<Slot> slots_;
};

template <>
struct AssetKind<AnimatorController> {
	static constexpr auto Name = "animator";
	static void Read(const Json& json, AnimatorController& controller);
};

}  // namespace engine
