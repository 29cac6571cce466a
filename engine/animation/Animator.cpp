/*
 * Plays an AnimatorController, whose layers each have a current state and perhaps a blend from an
 * earlier pose. Update measures the walking pace, moves the times on, takes transitions that are
 * due and moves the parts of things; the body's matrices are worked out only when a bone is asked
 * for after a change. Times count rounds of a clip, not seconds. Entered states and clip events
 * are gathered as notices and told at the end of Update, as what they call may change or destroy
 * the animator. Empty layers mean that it hasn't begun yet.
 */
#include "engine/animation/Animator.h"

#include "engine/animation/Animation.h"
#include "engine/base/Log.h"
#include "engine/base/Maths.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(Animator);
REGISTER_ASSET(AnimatorOverride);

namespace {

// For indices that were checked: -1, which the controller's searches give for nothing found, would
// become a huge number.
std::size_t Place(int index) {
	return static_cast<std::size_t>(index);
}

}  // namespace

void Animator::Enabled() {
	MakeReady();
	// The way made while it was disabled must not count as walking.
	placeKnown_ = false;
	World::Current().Use<Animation>().Add(*this);
}

void Animator::Disabled() {
	World::Current().Use<Animation>().Remove(*this);
	// Disabling the component alone keeps the states; it takes an inactive object to begin anew.
	// This just notes it, and MakeReady does the reset when the animator is next used.
	if (!Owner().IsActive() && !keepsState_) beginsAnew_ = true;
}

void Animator::SetController(const Asset<AnimatorController>& controller) {
	controller_ = controller;
	Begin();
}

void Animator::SetController(const AnimatorOverride& override) {
	// With the same controller already begun, states and times go on and just the clips change.
	if (controller_ != override.controller || layers_.empty()) SetController(override.controller);
	for (const auto& [name, clip] : override.clips) SetClip(name, clip.Get());
}

// Fills the slots with the controller's own clips again. Reset alone leaves replaced clips in
// place, which is why beginning anew doesn't come through here.
void Animator::Begin() {
	clips_.clear();
	if (controller_) {
		for (const auto& slot : controller_->Slots()) clips_.push_back(slot.clip);
	}
	Reset();
}

void Animator::MakeReady() {
	if (layers_.empty())
		Begin();
	else if (beginsAnew_)
		Reset();
}

void Animator::Reset() {
	beginsAnew_ = false;
	parts_.PutBack();
	parameters_.clear();
	layers_.clear();
	// Notices point into the controller's states and the clips' events, so those of a former
	// controller must not be told any more.
	notices_.clear();
	stale_ = true;
	if (!controller_) return;
	for (const auto& parameter : controller_->Parameters()) parameters_.push_back(parameter.initial);
	for (const auto& layer : controller_->Layers()) layers_.emplace_back().weight = layer.weight;
	// A loop of its own after the parameters are filled, as Choose looks at their values to find
	// the state to begin with.
	for (std::size_t i = 0; i < layers_.size(); ++i) {
		const auto& layer = controller_->Layers()[i];
		layers_[i].now.state = Choose(static_cast<int>(i), layer.start);
		notices_.push_back({&layer.states[Place(layers_[i].now.state)], nullptr, nullptr});
	}
}

void Animator::Set(AnimatorId parameter, float value) {
	if (!controller_) return;
	MakeReady();
	if (const int found = controller_->FindParameter(parameter); found >= 0) parameters_[Place(found)] = value;
}

float Animator::Get(AnimatorId parameter) const {
	const int found = controller_ && !layers_.empty() ? controller_->FindParameter(parameter) : -1;
	if (found < 0) return 0;
	// Being const it can't reset. While a reset is due it gives the value that the parameter will
	// have after it.
	return beginsAnew_ ? controller_->Parameters()[Place(found)].initial : parameters_[Place(found)];
}

void Animator::SetFloat(AnimatorId parameter, float value, float damping, float seconds) {
	const float present = Get(parameter);
	// The same time gives the same result however it is cut into steps. With a damping of 0.1 a
	// call for 0.1 seconds goes 63 % of the way, and so do two calls for 0.05. The last 0.0001 is
	// skipped, or it would merely come near the value.
	const float part = damping > 0 ? 1 - std::exp(-seconds / damping) : 1;
	Set(parameter, std::abs(value - present) < 1e-4f ? value : present + (value - present) * part);
}

void Animator::Play(AnimatorId state, int layer, float normalisedTime) {
	CrossFade(state, 0, layer, normalisedTime);
}

void Animator::CrossFade(AnimatorId state, float seconds, int layer, float normalisedTime) {
	if (!controller_) return;
	MakeReady();
	const int found = controller_->FindState(layer, state);
	if (found < 0) {
		Log::Warning("\"{}\": there is no such animation state on layer {}", Owner().Name(), layer);
		return;
	}
	Enter(layer, found, seconds, normalisedTime);
}

AnimatorId Animator::CurrentState(int layer) const {
	if (layer < 0 || layer >= static_cast<int>(layers_.size())) return {};
	return controller_->Layers()[Place(layer)].states[Place(layers_[Place(layer)].now.state)].id;
}

float Animator::NormalisedTime(int layer) const {
	if (layer < 0 || layer >= static_cast<int>(layers_.size())) return 0;
	return static_cast<float>(layers_[Place(layer)].now.time);
}

bool Animator::IsInTransition(int layer) const {
	return layer >= 0 && layer < static_cast<int>(layers_.size()) && layers_[Place(layer)].fade < 1;
}

void Animator::SetLayerWeight(int layer, float weight) {
	MakeReady();
	if (layer < 0 || layer >= static_cast<int>(layers_.size())) return;
	layers_[Place(layer)].weight = glm::clamp(weight, 0.f, 1.f);
	stale_ = true;
}

float Animator::LayerWeight(int layer) const {
	return layer < 0 || layer >= static_cast<int>(layers_.size()) ? 0 : layers_[Place(layer)].weight;
}

// A slot that still has its own clip gets null, and SetClip takes null as just that. So the result
// can be changed and handed to SetOverrides.
AnimationClipOverrides Animator::Overrides() const {
	AnimationClipOverrides overrides;
	if (!controller_) return overrides;
	const auto& slots = controller_->Slots();
	for (std::size_t i = 0; i < slots.size(); ++i) {
		const bool replaced = i < clips_.size() && clips_[i] != slots[i].clip;
		overrides.emplace_back(slots[i].name, replaced ? clips_[i] : nullptr);
	}
	return overrides;
}

void Animator::SetOverrides(const AnimationClipOverrides& overrides) {
	for (const auto& [name, clip] : overrides) SetClip(name, clip);
}

void Animator::SetClip(std::string_view name, const AnimationClip* clip) {
	if (!controller_) return;
	MakeReady();
	const int slot = controller_->FindSlot(name);
	// The state's time stays as it is. As it counts rounds, the new clip goes on at the same part
	// of its length.
	if (slot >= 0) clips_[Place(slot)] = clip ? clip : controller_->Slots()[Place(slot)].clip;
	stale_ = true;
}

void Animator::Update(float seconds) {
	if (!controller_) return;
	MakeReady();
	// Before the layers, as PlayOn fits the speed of steps to this pace.
	MeasurePace(seconds);
	for (int layer = 0; layer < static_cast<int>(layers_.size()); ++layer) {
		Advance(layer, seconds);
		MoveParts(layer);
	}
	stale_ = true;
	// Has to stay last: what is told may destroy this animator, so no member may be touched after
	// it.
	if (!notices_.empty()) Tell();
}

void Animator::MeasurePace(float seconds) {
	// Time that stands still would divide by zero.
	if (seconds <= 0) return;
	const glm::vec3 place = Owner().Position();
	// Height is left out, so that falling or being lifted doesn't count as walking.
	const glm::vec3 way = (place - lastPlace_) * glm::vec3(1, 0, 1);
	const float measured = placeKnown_ ? glm::length(way) / seconds : 0;
	constexpr float fastest = 20;  // beyond that it was put somewhere else
	// Smooths the pace: a step of 1/60 second takes a fifth of the difference, so from 0 towards 3
	// metres a second it is 0.6, then 1.08. After a jump the old pace stays, but the new place is
	// still remembered below.
	if (measured < fastest) pace_ += (measured - pace_) * std::min(1.f, seconds * 12);
	lastPlace_ = place;
	placeKnown_ = true;
	static constexpr AnimatorId pace = "pace";
	// A controller that has this parameter gets it anew at each update with time in it, so a value
	// given by Set doesn't last.
	if (const int found = controller_->FindParameter(pace); found >= 0) parameters_[Place(found)] = pace_;
}

void Animator::Advance(int index, float seconds) {
	Layer& layer = layers_[Place(index)];
	PlayOn(index, layer.now, seconds);
	if (layer.fade < 1) {
		// A frozen pose has no time to move on; it stands for the whole former blend until the
		// fade ends.
		if (!layer.frozen) PlayOn(index, layer.before, seconds);
		layer.fade += layer.fadeSeconds > 0 ? seconds / layer.fadeSeconds : 1;
		if (layer.fade >= 1) layer.fade = 1, layer.frozen.reset();
	}
	// Asked after the times have moved, so a transition can be taken in the very step that reaches
	// its time. A layer takes at most one in an update.
	if (const auto* transition = Due(index)) {
		for (const auto& condition : transition->when) {
			// A trigger is used up by the transition that asked for it. Layers with a higher index
			// already see 0 in this same update.
			if (controller_->Parameters()[Place(condition.parameter)].kind == AnimatorController::Kind::Trigger)
				parameters_[Place(condition.parameter)] = 0;
		}
		Enter(index, transition->to, transition->over, 0);
	}
}

float Animator::PlayOn(int index, Playing& playing, float seconds) {
	const auto& state = controller_->Layers()[Place(index)].states[Place(playing.state)];
	const Mix mix = MixOf(state);
	float speed = state.speed * (state.speedBy < 0 ? 1 : parameters_[Place(state.speedBy)]);
	float length = 1;
	if (mix.first) {
		length = Lerp(mix.first->length, mix.second->length, mix.part);
		const float stride = Lerp(mix.first->stride, mix.second->stride, mix.part);
		constexpr float standing = 0.15f;
		// Fits the steps to the ground so that the feet don't slide: a stride of 1.4 at a pace of
		// 2.1 plays 1.5 times as fast, within 0.5 and 2.2. speed_ then merely has to be positive;
		// its size counts when the body stands or the clip has no stride.
		if (stride > 0 && pace_ > standing && speed_ > 0)
			speed *= glm::clamp(pace_ / stride, 0.5f, 2.2f);
		else
			speed *= speed_;
	} else {
		speed *= speed_;
	}
	const double before = playing.time;
	// Half a second of a clip of two seconds adds 0.25. A state without a clip counts as one
	// second long, so its transitions still come due.
	playing.time += static_cast<double>(seconds * speed / length);
	if (mix.first) {
		// Only the clip with the greater share calls its events, or a blend of two walks would
		// make every step heard twice.
		const AnimationClip& clip = mix.part < 0.5f ? *mix.first : *mix.second;
		if (!clip.loops) playing.time = std::max(playing.time, 0.0);  // played backwards it ends at its beginning
		if (!clip.events.empty()) CallEvents(clip, before, playing.time);
	}
	return length;
}

// Those from `from` on and before `to`; what lies at the very end of a clip that doesn't loop comes when it gets there.
void Animator::CallEvents(const AnimationClip& clip, double from, double to) {
	if (to <= from) return;
	const auto call = [&](double begin, double end) {
		for (const auto& event : clip.events) {
			const auto at = static_cast<double>(event.at / clip.length);
			if (at >= begin && at < end) notices_.push_back({nullptr, nullptr, &event});
		}
	};
	if (!clip.loops) {
		// The 2 lets an event at exactly 1 through when the end is reached, and the check of from
		// keeps it from coming again while the time runs on beyond 1.
		if (from < 1) call(from, to >= 1 ? 2 : to);
		return;
	}
	// Brings the step into one round: from 2.9 to 3.2 becomes 0.9 to 1.2, which calls what lies
	// from 0.9 on and then what lies before 0.2.
	const double round = std::floor(from);
	from -= round;
	to -= round;
	call(from, std::min(to, 1.0));
	if (to > 1) call(0, std::min(to - 1, 1.0));  // a longer step than a whole round tells each event once
}

// The layer's common transitions go before those of the state, and within each list the first that
// is due wins, so the order in the controller matters. The pointer leads into the controller.
const AnimatorController::Transition* Animator::Due(int index) const {
	const auto& layer = controller_->Layers()[Place(index)];
	const Playing& now = layers_[Place(index)].now;
	const auto isDue = [&](const AnimatorController::Transition& transition) {
		return now.time >= static_cast<double>(transition.after) && Holds(transition.when);
	};
	for (const auto& transition : layer.always) {
		// Without "again" a condition that keeps holding would enter the same state anew at each
		// update.
		if (transition.to == now.state && !transition.again) continue;
		if (!transition.from.empty() && std::ranges::find(transition.from, now.state) == transition.from.end())
			continue;
		if (isDue(transition)) return &transition;
	}
	for (const auto& transition : layer.states[Place(now.state)].next) {
		if (isDue(transition)) return &transition;
	}
	return nullptr;
}

bool Animator::Holds(const std::vector<AnimatorController::Condition>& conditions) const {
	using Is = AnimatorController::Condition::Is;
	// An empty list holds: such a transition waits for its time alone, and such a choice is taken
	// whenever it is reached.
	return std::ranges::all_of(conditions, [&](const auto& condition) {
		const float value = parameters_[Place(condition.parameter)];
		switch (condition.is) {
			case Is::Above: return value > condition.value;
			case Is::Below: return value < condition.value;
			case Is::Equal: return value == condition.value;
			case Is::Different: return value != condition.value;
		}
		return false;
	});
}

int Animator::Choose(int index, int state) const {
	const auto& states = controller_->Layers()[Place(index)].states;
	// A choice may lead to a state that chooses again. The count ends choices that run in a
	// circle; a chain without one is shorter than the number of states.
	for (std::size_t steps = 0; steps <= states.size(); ++steps) {
		const auto& choices = states[Place(state)].choose;
		const auto chosen = std::ranges::find_if(choices, [&](const auto& choice) { return Holds(choice.when); });
		if (chosen == choices.end()) break;
		state = chosen->to;
	}
	return state;
}

void Animator::Enter(int index, int state, float over, float time) {
	const auto& states = controller_->Layers()[Place(index)].states;
	Layer& layer = layers_[Place(index)];
	if (over > 0) {
		if (layer.fade < 1) {  // cut off in the middle of a blend: go on from just that pose
			auto pose = std::make_unique<Pose>();
			// Has to be sampled before now, before and fade change below, since it is made from
			// all three.
			const float share = SampleLayer(index, *pose);
			layer.frozen = std::move(pose);
			layer.frozenShare = share;
		}
		layer.before = layer.now;
		layer.fade = 0;
		layer.fadeSeconds = over;
	} else {
		// A change without a blend also drops a frozen pose, so that none is left over for a later
		// fade.
		layer.fade = 1;
		layer.frozen.reset();
	}
	const int left = layer.now.state;
	// The state asked for may choose another one. The notice below names the one really entered,
	// and left was read before this line overwrites it.
	layer.now = {Choose(index, state), time};
	notices_.push_back({&states[Place(layer.now.state)], &states[Place(left)], nullptr});
	stale_ = true;
}

void Animator::Tell() {
	// Turns null if a call destroys the animator, and the rest is then left untold.
	const Ref<Animator> self = this;
	// Taken out first, as a call may enter states and add notices while the loop runs. Those wait
	// for the next Update.
	const std::vector<Notice> notices = std::exchange(notices_, {});
	for (const Notice& notice : notices) {
		if (!self) return;
		if (notice.left) {
			for (const auto& behaviour : notice.left->behaviours) behaviour->Left(*this);
		}
		if (notice.entered) {
			for (const auto& behaviour : notice.entered->behaviours) behaviour->Entered(*this);
		}
		if (notice.event) Call(notice.event->call, notice.event->value);
	}
}

void Animator::Call(std::string_view name, const Json& value) const {
	// A call may add or destroy components.
	std::vector<Ref<Component>> components;
	for (const auto& component : Owner().Components()) components.emplace_back(component.get());
	for (const Ref<Component>& component : components) {
		if (component) component->CallByName(name, value);
	}
}

// Expects the motions in ascending order of at. With motions at 0, 2 and 4 a value of 3 gives the
// second and third clip and a part of 0.5; outside the row the nearest clip plays alone. A state
// without motions gives no clip, so callers have to check first.
Animator::Mix Animator::MixOf(const AnimatorController::State& state) const {
	const auto clip = [&](std::size_t motion) { return clips_[Place(state.motions[motion].slot)]; };
	if (state.motions.empty()) return {};
	if (state.blend < 0) return {clip(0), clip(0), 0};
	const float value = parameters_[Place(state.blend)];
	std::size_t next = 0;
	while (next < state.motions.size() && state.motions[next].at <= value) ++next;
	if (next == 0) return {clip(0), clip(0), 0};
	if (next == state.motions.size()) return {clip(next - 1), clip(next - 1), 0};
	return {clip(next - 1), clip(next), InverseLerp(state.motions[next - 1].at, state.motions[next].at, value)};
}

// Returns how much of the body's movement comes from this state, from 0 to 1. A clip without
// frames leaves the pose untouched and counts as 0.
float Animator::Sample(int index, const Playing& playing, Pose& pose) const {
	const Mix mix = MixOf(controller_->Layers()[Place(index)].states[Place(playing.state)]);
	if (!mix.first) return 0;
	const auto sample = [&](const AnimationClip& clip, Pose& into) {
		clip.Sample(static_cast<float>(clip.loops ? playing.time - std::floor(playing.time) : playing.time), into);
	};
	const bool firstMoves = !mix.first->frames.empty();
	if (firstMoves) sample(*mix.first, pose);
	if (mix.part <= 0) return firstMoves ? 1 : 0;
	const bool secondMoves = !mix.second->frames.empty();
	Pose second;
	if (secondMoves) sample(*mix.second, second);
	if (firstMoves && secondMoves)
		Blend(pose, second, mix.part);
	else if (secondMoves)
		pose = second;
	// If just the second clip moves the body and part is 0.3, the pose is wholly the second's and
	// the share 0.3; WholePose turns that into weight.
	return Lerp(firstMoves ? 1 : 0, secondMoves ? 1 : 0, mix.part);
}

float Animator::SampleLayer(int index, Pose& pose) const {
	const Layer& layer = layers_[Place(index)];
	const float share = Sample(index, layer.now, pose);
	if (layer.fade >= 1) return share;
	Pose before;
	float beforeShare = layer.frozenShare;
	if (layer.frozen)
		before = *layer.frozen;
	else
		beforeShare = Sample(index, layer.before, before);
	// Starts and ends gently: a quarter of the time gives about 0.16, half of it 0.5.
	const float fade = layer.fade * layer.fade * (3 - 2 * layer.fade);
	// A side that moves no body has no pose worth blending. The other's is then used whole, and
	// the share returned below fades it in or out.
	if (share <= 0)
		pose = before;
	else if (beforeShare > 0)
		Blend(pose, before, 1 - fade);
	return Lerp(beforeShare, share, fade);
}

Pose Animator::WholePose() const {
	Pose whole;
	for (std::size_t i = 0; i < layers_.size(); ++i) {
		const float weight = layers_[i].weight;
		if (weight <= 0) continue;
		Pose pose;
		const float share = SampleLayer(static_cast<int>(i), pose);
		// Later layers lie over earlier ones, each just as far as its weight and share go and on
		// its own bones.
		Blend(whole, pose, weight * share, controller_->Layers()[i].bones);
	}
	// Added after the layers, so that no blend can take away a part of it.
	whole.hips.y += sole_;
	return whole;
}

void Animator::SetSole(float metres) {
	sole_ = metres;
	stale_ = true;
}

const std::array<glm::mat4, BoneCount>& Animator::BoneMatrices() const {
	// However many bones are asked for between two changes, the pose is worked out once. Whatever
	// alters the pose therefore has to set stale_.
	if (stale_) ToMatrices(WholePose(), matrices_);
	stale_ = false;
	return matrices_;
}

glm::vec3 Animator::BonePosition(Bone bone) const {
	const auto index = static_cast<std::size_t>(bone);
	// The matrices carry the resting body into its pose, so the point to move is the bone's
	// resting place.
	return Owner().ToWorld(glm::vec3(BoneMatrices()[index] * glm::vec4(RestingBody[index].position, 1)));
}

glm::quat Animator::BoneRotation(Bone bone) const {
	return Owner().Rotation() * glm::quat_cast(glm::mat3(BoneMatrices()[static_cast<std::size_t>(bone)]));
}

void Animator::MoveParts(int index) {
	const Playing& playing = layers_[Place(index)].now;
	// Parts follow the current state's first clip alone: neither a fade nor a mix of two clips
	// blends them.
	const AnimationClip* clip = MixOf(controller_->Layers()[Place(index)].states[Place(playing.state)]).first;
	if (!clip || clip->tracks.empty()) return;
	const double part = clip->loops ? playing.time - std::floor(playing.time) : std::min(playing.time, 1.0);
	// The curves count seconds: a time of 2.25 in a looping clip of 0.8 seconds is a part of 0.25
	// and so 0.2 seconds. A clip that doesn't loop stays at its end.
	parts_.Move(Owner(), *clip, static_cast<float>(part) * clip->length);
}

}  // namespace engine
