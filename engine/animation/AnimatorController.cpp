/*
 * Turns the JSON of an animator into tables in which parameters, states and clips are known by
 * their index. The JSON is read into the Written structs first, where everything still goes by
 * name; ControllerReader then looks the names up and fills the controller's vectors. Parameters
 * come before layers, and a layer's states before its transitions, because a name can be found
 * only once its owner is in place. A name that leads nowhere stops the loading with an error, so
 * the indices stored here are valid. The Find methods at the end do the same search for later
 * callers and give -1 instead of an error.
 */
#include "engine/animation/AnimatorController.h"

namespace engine {

REGISTER_ASSET(AnimatorController);

namespace {

// A transition as it stands in the JSON, with states and conditions still as text. The member
// names are the JSON keys, here and in the other Written structs, so renaming one changes the file
// format.
struct WrittenTransition {
	std::string to;
	std::string when;
	std::vector<std::string> from;
	float after = -1;
	float over = 0.15f;
	bool again = false;
};
BOOST_DESCRIBE_STRUCT(WrittenTransition, (), (to, when, from, after, over, again))

struct WrittenState {
	std::string clip;
	std::string blend;
	// From the blend parameter's value to the clip. The value is text because JSON keys are
	// strings.
	std::map<std::string, std::string> clips;
	float speed = 1;
	std::string speedBy;
	std::map<std::string, Json> behaviours;
	std::vector<WrittenTransition> next;
	std::vector<WrittenTransition> choose;
};
BOOST_DESCRIBE_STRUCT(WrittenState, (), (clip, blend, clips, speed, speedBy, behaviours, next, choose))

struct WrittenLayer {
	std::string name;
	float weight = 1;
	std::vector<Bone> bones;
	std::string start;
	// Kept as raw JSON so that AddLayer can read the states one by one and name the one that
	// fails.
	Json states;
	std::vector<WrittenTransition> always;
};
BOOST_DESCRIBE_STRUCT(WrittenLayer, (), (name, weight, bones, start, states, always))

struct WrittenController {
	Json parameters;
	std::vector<WrittenLayer> layers;
};
BOOST_DESCRIBE_STRUCT(WrittenController, (), (parameters, layers))

BoneMask WithAllBelow(const std::vector<Bone>& bones) {
	if (bones.empty()) return AllBones;
	BoneMask mask = 0;
	for (const Bone bone : bones) mask |= MaskOf(bone);
	// A single pass is enough only while RestingBody lists a parent before its children: a bone's
	// bit must be set before the bones below it are looked at. The loop starts at 1 because bone 0
	// is the root.
	for (std::size_t i = 1; i < BoneCount; ++i) {
		if (mask & MaskOf(RestingBody[i].parent)) mask |= 1u << i;
	}
	return mask;
}

}  // namespace

class ControllerReader {
public:
	explicit ControllerReader(AnimatorController& controller) : controller_(controller) {}

	void Read(const Json& json) {
		WrittenController written;
		ReadJson(json, written, {.strict = true});
		// Must come before the layers, whose conditions and blends look parameters up.
		for (const auto& [name, value] : written.parameters.items()) AddParameter(name, value);
		if (written.layers.empty()) throw JsonError("an animator needs a layer");
		for (const WrittenLayer& layer : written.layers) {
			try {
				AddLayer(layer);
			} catch (const std::exception& error) {
				// Errors gather their place on the way out, as in: layer "Body": state "Walk":
				// there is no parameter "Sped".
				throw JsonError(fmt::format("layer \"{}\": {}", layer.name, error.what()));
			}
		}
	}

private:
	using Controller = AnimatorController;

	void AddParameter(const std::string& name, const Json& value) {
		Controller::Parameter parameter{name, name, Controller::Kind::Float, 0};
		// The kind follows from how the first value is written: false gives Bool, 0 gives Int, 0.0
		// gives Float. Dropping the ".0" therefore changes the kind.
		if (value == "trigger")
			parameter.kind = Controller::Kind::Trigger;
		else if (value.is_boolean())
			parameter.kind = Controller::Kind::Bool;
		else if (value.is_number_integer())
			parameter.kind = Controller::Kind::Int;
		else if (!value.is_number())
			throw JsonError("parameter \"" + name + "\" is no number, truth value or \"trigger\"");
		// A trigger has no number to read and starts at 0, which is unset.
		if (parameter.kind != Controller::Kind::Trigger) ReadJson(value, parameter.initial);
		controller_.parameters_.push_back(parameter);
	}

	void AddLayer(const WrittenLayer& written) {
		Controller::Layer layer{written.name, written.weight, WithAllBelow(written.bones), 0, {}, {}};
		// Runs parallel to layer.states: the same index means the same state in both.
		std::vector<WrittenState> states;
		for (const auto& [name, json] : written.states.items()) {
			AnimatorController::State& state = layer.states.emplace_back();
			state.name = name;
			state.id = name;
			try {
				ReadJson(json, states.emplace_back(), {.strict = true});
			} catch (const std::exception& error) {
				throw JsonError(fmt::format("state \"{}\": {}", name, error.what()));
			}
		}
		for (std::size_t i = 0; i < states.size(); ++i) {  // now that every state can be found by name
			try {
				Fill(layer.states[i], states[i], layer);
			} catch (const std::exception& error) {
				throw JsonError(fmt::format("state \"{}\": {}", layer.states[i].name, error.what()));
			}
		}
		for (const WrittenTransition& transition : written.always) layer.always.push_back(Read(transition, layer));
		// Throws when the name isn't found, so a layer without states can't be loaded.
		layer.start = StateNamed(written.start, layer);
		controller_.layers_.push_back(std::move(layer));
	}

	// `state` is an element of `layer.states`, so nothing may be added to that vector while this
	// runs.
	void Fill(Controller::State& state, const WrittenState& written, const Controller::Layer& layer) {
		if (!written.clip.empty()) state.motions.push_back({0, SlotFor(written.clip)});
		for (const auto& [at, clip] : written.clips) {
			float place = 0;
			ReadJson(ParseJsonText(at), place);
			state.motions.push_back({place, SlotFor(clip)});
		}
		// The map has ordered its keys as text, which puts "10" before "2"; blending needs them by
		// number.
		std::ranges::sort(state.motions, {}, &Controller::Motion::at);
		if (!written.blend.empty())
			state.blend = ParameterNamed(written.blend);
		else if (state.motions.size() > 1)
			throw JsonError("several clips need a \"blend\" parameter");
		if (!written.speedBy.empty()) state.speedBy = ParameterNamed(written.speedBy);
		state.speed = written.speed;
		for (const auto& [name, fields] : written.behaviours)
			state.behaviours.push_back(StateBehaviour::Make(name, fields));
		for (const WrittenTransition& next : written.next) state.next.push_back(Read(next, layer));
		for (const WrittenTransition& choice : written.choose) state.choose.push_back(Read(choice, layer));
	}

	Controller::Transition Read(const WrittenTransition& written, const Controller::Layer& layer) {
		Controller::Transition transition;
		transition.to = StateNamed(written.to, layer);
		for (const std::string& from : written.from) transition.from.push_back(StateNamed(from, layer));
		transition.after = written.after;
		transition.over = written.over;
		transition.again = written.again;
		// Cuts the text at " and ". With "Attack and Speed < 0.5" the first cut is at 6, giving
		// "Attack"; the rest starts at 11 and has no further cut, so it is taken whole. An empty
		// text leaves no conditions.
		std::string_view rest = written.when;
		while (!rest.empty()) {
			const auto end = rest.find(" and ");
			transition.when.push_back(ReadCondition(rest.substr(0, end)));
			rest = end == std::string_view::npos ? "" : rest.substr(end + 5);
		}
		return transition;
	}

	// "isWalking", "not isWalking", "Speed > 0.5", "role == 2", "role != 2"
	Controller::Condition ReadCondition(std::string_view text) {
		using Is = Controller::Condition::Is;
		// Taken before the signs are looked for, so "not" goes with a bare parameter and not with
		// a comparison.
		if (text.starts_with("not ")) return {ParameterNamed(text.substr(4)), Is::Equal, 0};
		// The spaces are part of the sign. "Speed>0.5" has none of these and would be looked up
		// whole as a parameter's name.
		constexpr std::pair<std::string_view, Is> signs[] = {
			{" > ", Is::Above}, {" < ", Is::Below}, {" == ", Is::Equal}, {" != ", Is::Different}};
		for (const auto& [sign, is] : signs) {
			const auto place = text.find(sign);
			if (place == std::string_view::npos) continue;
			float value = 0;
			ReadJson(ParseJsonText(text.substr(place + sign.size())), value);
			return {ParameterNamed(text.substr(0, place)), is, value};
		}
		// A bare name holds whenever the value isn't 0, which suits truth values, triggers and
		// numbers alike.
		return {ParameterNamed(text), Is::Different, 0};
	}

	int ParameterNamed(std::string_view name) const {
		const int found = controller_.FindParameter(name);
		if (found < 0) throw JsonError(fmt::format("there is no parameter \"{}\"", name));
		return found;
	}
	int StateNamed(const std::string& name, const Controller::Layer& layer) const {
		for (std::size_t i = 0; i < layer.states.size(); ++i) {
			if (layer.states[i].name == name) return static_cast<int>(i);
		}
		throw JsonError(fmt::format("there is no state \"{}\"", name));
	}
	// States that name the same clip share a slot, across layers too, so a clip put in its place
	// by an animator shows in all of them. The clip is loaded when its name first turns up.
	int SlotFor(const std::string& clip) {
		const int found = controller_.FindSlot(clip);
		if (found >= 0) return found;
		controller_.slots_.push_back({clip, &Content::Load<AnimationClip>(clip)});
		return static_cast<int>(controller_.slots_.size()) - 1;
	}

	AnimatorController& controller_;
};

void AssetKind<AnimatorController>::Read(const Json& json, AnimatorController& controller) {
	ControllerReader(controller).Read(json);
}

// Compares ids, not the names themselves; the first match wins.
int AnimatorController::FindParameter(AnimatorId id) const {
	for (std::size_t i = 0; i < parameters_.size(); ++i) {
		if (parameters_[i].id == id) return static_cast<int>(i);
	}
	return -1;
}

// A layer out of range gives -1 as well, so callers needn't check it first.
int AnimatorController::FindState(int layer, AnimatorId id) const {
	if (layer < 0 || layer >= static_cast<int>(layers_.size())) return -1;
	const auto& states = layers_[static_cast<std::size_t>(layer)].states;
	for (std::size_t i = 0; i < states.size(); ++i) {
		if (states[i].id == id) return static_cast<int>(i);
	}
	return -1;
}

int AnimatorController::FindSlot(std::string_view clip) const {
	for (std::size_t i = 0; i < slots_.size(); ++i) {
		if (slots_[i].name == clip) return static_cast<int>(i);
	}
	return -1;
}

}  // namespace engine
