#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/animation/AnimatorController.h"
#include "engine/animation/MovedParts.h"
#include "engine/scene/Component.h"

namespace engine {

// Other clips in the place of those that a controller names, by that name. An empty clip leaves the controller's own.
using AnimationClipOverrides = std::vector<std::pair<std::string, const AnimationClip*>>;

// A controller with other clips: {"controller": "Person", "clips": {"An_Idle_1": "An_Pose_3"}}
struct AnimatorOverride {
	Asset<AnimatorController> controller;
	std::map<std::string, Asset<AnimationClip>> clips;
};
BOOST_DESCRIBE_STRUCT(AnimatorOverride, (), (controller, clips))
template <>
struct AssetKind<AnimatorOverride> : RecordAsset<AnimatorOverride> {
	static constexpr auto Name = "override";
};

// Plays an object's movements as its controller's states and parameters say.
// States, their behaviours and the clips' calls go on every frame, seen or not; the body's pose is worked out only when
// somebody asks for it. A clip made for a pace over the ground plays as fast as the object really moves.
// Disabling the component holds the pose. An object that was inactive begins anew, unless its animator keeps its state.
class Animator : public Component, public BodyPose {
public:
	const AnimatorController* Controller() const { return controller_.Get(); }
	// Begins anew, with the controller's own clips.
	void SetController(const Asset<AnimatorController>& controller);
	// Takes over the clips; begins anew only when it isn't the controller that plays already.
	void SetController(const AnimatorOverride& override);

	// --- parameters, by name or id; one that the controller doesn't have reads as zero and takes nothing
	void SetBool(AnimatorId parameter, bool value) { Set(parameter, value ? 1.f : 0.f); }
	bool GetBool(AnimatorId parameter) const { return Get(parameter) != 0; }
	void SetInteger(AnimatorId parameter, int value) { Set(parameter, static_cast<float>(value)); }
	void SetFloat(AnimatorId parameter, float value) { Set(parameter, value); }
	// Comes nearer to the value from frame to frame; after `damping` seconds two thirds of the way are done.
	void SetFloat(AnimatorId parameter, float value, float damping, float seconds);
	float GetFloat(AnimatorId parameter) const { return Get(parameter); }
	// Stays set until a transition makes use of it.
	void SetTrigger(AnimatorId parameter) { Set(parameter, 1); }
	void ResetTrigger(AnimatorId parameter) { Set(parameter, 0); }

	// --- states; a state is the present one from the moment its transition begins
	void Play(AnimatorId state, int layer = 0, float normalisedTime = 0);
	// Blends over from what plays.
	void CrossFade(AnimatorId state, float seconds, int layer = 0, float normalisedTime = 0);
	AnimatorId CurrentState(int layer = 0) const;
	bool IsIn(AnimatorId state, int layer = 0) const { return CurrentState(layer) == state; }
	// How often the present clip has been played, 0.5 being the middle of the first time.
	float NormalisedTime(int layer = 0) const;
	bool IsInTransition(int layer = 0) const;
	void SetLayerWeight(int layer, float weight);
	float LayerWeight(int layer) const;
	// Back to the start of every layer, all parameters and moved parts as they were at first.
	void Reset();

	// Goes on by so many seconds now. With zero, what was set or played last takes effect at once.
	void Update(float seconds);
	float Speed() const { return speed_; }
	void SetSpeed(float speed) { speed_ = speed; }
	void SetKeepsState(bool keeps) { keepsState_ = keeps; }
	// What the components beside it offer by that name.
	void Call(std::string_view name, const Json& value = nullptr) const;

	// --- clips
	// One entry for each clip of the controller.
	AnimationClipOverrides Overrides() const;
	// Names that the controller doesn't have change nothing.
	void SetOverrides(const AnimationClipOverrides& overrides);
	void SetClip(std::string_view name, const AnimationClip* clip);

	// --- the body
	void SetSole(float metres);  // how thick it is
	const std::array<glm::mat4, BoneCount>& BoneMatrices() const override;
	// In the world.
	glm::vec3 BonePosition(Bone bone) const;
	glm::quat BoneRotation(Bone bone) const;

protected:
	void Enabled() override;
	void Disabled() override;

private:
	friend class Animation;

	struct Playing {
		int state = 0;
		double time = 0;  // normalised, grows on: for days, where a float would soon round each step
	};
	struct Layer {
		Playing now;
		Playing before;
		float fade = 1;  // 0 the one before, 1 the present one
		float fadeSeconds = 0;
		float weight = 1;
		std::unique_ptr<Pose> frozen;  // what a blend was cut off in
		float frozenShare = 1;
	};
	struct Notice {  // told once everything has moved on
		const AnimatorController::State* entered;
		const AnimatorController::State* left;
		const AnimationClip::KeyEvent* event;
	};

	void Begin();
	void MakeReady();
	void Set(AnimatorId parameter, float value);
	float Get(AnimatorId parameter) const;

	void Advance(int layer, float seconds);
	float PlayOn(int layer, Playing& playing, float seconds);
	void CallEvents(const AnimationClip& clip, double from, double to);
	const AnimatorController::Transition* Due(int layer) const;
	bool Holds(const std::vector<AnimatorController::Condition>& conditions) const;
	void Enter(int layer, int state, float over, float time);
	int Choose(int layer, int state) const;
	void Tell();
	void MeasurePace(float seconds);

	float Length(const AnimatorController::State& state) const;
	// The clips between which a state blends now, and how far the second one counts.
	struct Mix {
		const AnimationClip* first = nullptr;
		const AnimationClip* second = nullptr;
		float part = 0;
	};
	Mix MixOf(const AnimatorController::State& state) const;
	// Gives how much the layer has to say, 0 for a state without a clip.
	float Sample(int layer, const Playing& playing, Pose& pose) const;
	float SampleLayer(int layer, Pose& pose) const;
	Pose WholePose() const;
	void MoveParts(int layer);

	Asset<AnimatorController> controller_;
	bool keepsState_ = false;  // through times when its object is inactive
	bool realTime_ = false;    // goes on while the game is paused
	float speed_ = 1;

	std::vector<float> parameters_;
	std::vector<const AnimationClip*> clips_;  // by the controller's slots
	std::vector<Layer> layers_;
	std::vector<Notice> notices_;
	MovedParts parts_;
	int slot_ = -1;  // with the animators at work
	glm::vec3 lastPlace_{0};
	float pace_ = 0;  // metres a second over the ground
	bool placeKnown_ = false;
	float sole_ = 0;
	bool beginsAnew_ = false;
	mutable bool stale_ = true;
	mutable std::array<glm::mat4, BoneCount> matrices_;

	BOOST_DESCRIBE_CLASS(Animator, (Component), (), (), (controller_, keepsState_, realTime_, speed_))
};

}  // namespace engine
