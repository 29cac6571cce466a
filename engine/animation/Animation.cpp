/*
 * Updates the registered animators in the order in which they joined, by real or by game time, and
 * logs a failed one so that the others still move. Leaving just empties a slot, which lets
 * animators come and go during the loop; the gaps are closed after it.
 */
#include "engine/animation/Animation.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"

namespace engine {

void Animation::Frame() {
	// By index and with the size read anew, since an Update may add animators and so move the
	// vector's storage. Those added are updated in this same frame.
	for (std::size_t i = 0; i < animators_.size(); ++i) {
		Animator* animator = animators_[i];
		if (!animator) continue;
		try {
			animator->Update(animator->realTime_ ? Clock::RealDelta() : Clock::Delta());
		} catch (const std::exception& error) {
			Log::Error("an animation's call failed: {}", error.what());
		}
	}
	if (!hasGaps_) return;
	std::erase(animators_, nullptr);
	// Remove finds an animator by its slot, so the numbers must follow the closed gaps.
	for (std::size_t i = 0; i < animators_.size(); ++i) animators_[i]->slot_ = static_cast<int>(i);
	hasGaps_ = false;
}

void Animation::Add(Animator& animator) {
	animator.slot_ = static_cast<int>(animators_.size());
	animators_.push_back(&animator);
}

void Animation::Remove(Animator& animator) {
	// -1 marks one that isn't registered, so a second Remove does nothing.
	if (animator.slot_ < 0) return;
	animators_[static_cast<std::size_t>(animator.slot_)] = nullptr;
	animator.slot_ = -1;
	hasGaps_ = true;
}

}  // namespace engine
