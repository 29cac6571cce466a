/*
 * Tween is a thin handle over a shared Motion: Make builds a ValueMotion and lists it with the
 * world's Tweens, which moves it from then on. The settings write into that motion and expect a
 * handle that has one, while the controls also accept an empty handle. Since copies of a handle
 * share the motion, a change through one shows in all.
 */
#include "engine/tween/Tween.h"

#include <numbers>

#include "engine/tween/Motion.h"
#include "engine/tween/Tweens.h"

namespace engine {

namespace {
Tweens& AllTweens() {
	return World::Current().Use<Tweens>();
}
}  // namespace

Tween Tween::Make(const Referable* owner, std::function<glm::vec4()> get, std::function<void(const glm::vec4&)> set,
				  const glm::vec4& to, float seconds) {
	auto motion = std::make_shared<ValueMotion>();
	motion->target = LifeWatch(owner);
	motion->get = std::move(get);
	motion->set = std::move(set);
	motion->to = to;
	motion->seconds = std::max(static_cast<double>(seconds), 0.0);
	motion->realTime = AllTweens().realTimeByDefault;
	AllTweens().Add(motion);
	return Tween(std::move(motion));
}

Tween& Tween::Swinging(int vibrations, float elasticity) {
	// Punch calls this on what To has just made, so the motion is a ValueMotion.
	auto& motion = static_cast<ValueMotion&>(*motion_);
	// Counts half waves: 10 vibrations over 0.5 seconds give 5. A whole number lets the sine end
	// at zero, and at least two give one swing to each side.
	const float swings = std::max(2.f, std::round(static_cast<float>(vibrations * motion.seconds)));
	motion.shape = [swings, elasticity](float part) {
		// The factor (1 - part) lets the swings die away. Only those behind the resting place are
		// scaled by elasticity: with 2 swings, part 0.75 gives -0.25, and elasticity 0.5 makes it
		// -0.125.
		const float swing = std::sin(std::numbers::pi_v<float> * swings * part) * (1 - part);
		return part >= 1 ? 0 : swing < 0 ? swing * elasticity : swing;
	};
	return *this;
}

Tween& Tween::With(Curve ease) {
	motion_->ease = std::move(ease);
	return *this;
}
Tween& Tween::After(float seconds) {
	motion_->delay = std::max(static_cast<double>(seconds), 0.0);
	return *this;
}
Tween& Tween::Repeat(int passes, Loop loop) {
	// Endless is -1, so it must be picked out before the lower limit would turn it into a single
	// pass.
	motion_->passes = passes == Endless ? Endless : std::max(passes, 1);
	motion_->loop = loop;
	return *this;
}
Tween& Tween::By() {
	motion_->relative = true;
	return *this;
}
Tween& Tween::InRealTime(bool real) {
	motion_->realTime = real;
	return *this;
}
void Tween::SetRealTimeByDefault(bool real) {
	AllTweens().realTimeByDefault = real;
}
Tween& Tween::OwnedBy(const Referable* owner) {
	motion_->owner = LifeWatch(owner);
	return *this;
}
Tween& Tween::Then(std::function<void()> call) {
	motion_->completed.push_back(std::move(call));
	return *this;
}
Tween& Tween::Finally(std::function<void()> call) {
	motion_->ended.push_back(std::move(call));
	return *this;
}

void Tween::Pause() {
	if (motion_) motion_->paused = true;
}
void Tween::Resume() {
	if (motion_) motion_->paused = false;
}
void Tween::Kill() {
	// The local copy keeps the motion alive even if a callback drops or replaces this handle
	// meanwhile.
	if (const auto motion = motion_) motion->Kill();
}
void Tween::Complete() {
	const auto motion = motion_;
	if (!motion || motion->IsComplete()) return;
	// An endless motion has no last moment to seek to.
	if (motion->passes == Endless)
		motion->Kill();
	else
		motion->Seek(motion->Length());
}
void Tween::Rewind() {
	if (!IsAlive()) return;
	motion_->Reset();
	motion_->paused = true;
}
void Tween::Restart() {
	if (!IsAlive()) return;
	motion_->Reset();
	motion_->paused = false;
	// A complete motion has been swept off the list and must go back on it; for one still listed
	// this only renews the start frame. A part stays with its sequence.
	if (!motion_->isPart) AllTweens().Add(motion_);
}

bool Tween::IsAlive() const {
	return motion_ && !motion_->killed && !motion_->LostItsOwner();
}
bool Tween::IsRunning() const {
	return IsAlive() && !motion_->paused && !motion_->IsComplete();
}
bool Tween::IsComplete() const {
	return motion_ && motion_->IsComplete();
}
float Tween::Seconds() const {
	return motion_ ? static_cast<float>(motion_->Length()) : 0;
}

Task<> Tween::Done() const {
	if (!motion_ || motion_->killed || motion_->IsComplete()) return DoneTask();
	// The source is made when somebody first asks, and made anew when the last one is used up, as
	// after a replay.
	if (!motion_->done || motion_->done->IsDone()) motion_->done.emplace();
	return motion_->done->GetTask();
}

std::vector<Tween> Tween::Of(const Referable* thing) {
	return AllTweens().Of(thing);
}
void Tween::KillAll(const Referable* thing) {
	// Of returns a list of its own, so callbacks that make or end tweens don't disturb the loop.
	for (Tween& tween : Of(thing)) tween.Kill();
}

}  // namespace engine
