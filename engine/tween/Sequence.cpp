/*
 * Builds a timeline by handing tweens and calls to a SequenceMotion, each with its start in
 * seconds. The motion's seconds serve as the end of the timeline so far, where Append and Call go
 * on, while lastStart_ is the place that Join uses.
 */
#include "engine/tween/Sequence.h"

#include <cassert>

#include "engine/tween/Motion.h"
#include "engine/tween/Tweens.h"

namespace engine {

namespace {
// The cast holds because the constructor makes the motion as a SequenceMotion.
SequenceMotion& Parts(Motion& motion) {
	return static_cast<SequenceMotion&>(motion);
}
}  // namespace

Sequence::Sequence(const Referable* owner) : Tween(std::make_shared<SequenceMotion>()) {
	motion_->target = LifeWatch(owner);
	Tweens& tweens = World::Current().Use<Tweens>();
	motion_->realTime = tweens.realTimeByDefault;
	tweens.Add(motion_);
}

Sequence& Sequence::Append(Tween tween) {
	return Insert(static_cast<float>(motion_->seconds), std::move(tween));
}
Sequence& Sequence::Join(Tween tween) {
	return Insert(static_cast<float>(lastStart_), std::move(tween));
}
Sequence& Sequence::Insert(float at, Tween tween) {
	assert(tween.motion_ && tween.motion_->passes != Endless && "an endless part would leave the rest no turn");
	lastStart_ = static_cast<double>(at);
	// The tween was listed with Tweens when it was made. This mark stops Tweens from moving it and
	// has it dropped from the list in the next sweep.
	tween.motion_->isPart = true;
	Parts(*motion_).Insert(lastStart_, std::move(tween.motion_));
	return *this;
}
// A Join after this runs beside the pause: with 0.3 seconds so far, Wait(1) puts a Join at 0.3 and
// an Append at 1.3.
Sequence& Sequence::Wait(float seconds) {
	lastStart_ = motion_->seconds;
	motion_->seconds += static_cast<double>(seconds);
	return *this;
}
Sequence& Sequence::Call(std::function<void()> call) {
	return CallAt(static_cast<float>(motion_->seconds), std::move(call));
}
Sequence& Sequence::CallAt(float at, std::function<void()> call) {
	Parts(*motion_).Insert(static_cast<double>(at), std::move(call));
	return *this;
}

}  // namespace engine
