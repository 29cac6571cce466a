/*
 * Holds the listed motions and moves each on once a frame, by game time or real time as it asks.
 * Frame first moves them and only then sweeps out those that are over, so the list never shrinks
 * under the loop. A motion's isListed flag follows its place in the list, which lets a replayed
 * one be added again.
 */
#include "engine/tween/Tweens.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/tween/Motion.h"

namespace engine {

Tweens::Tweens() : lastNow_(Clock::Now()), lastRealNow_(Clock::RealNow()) {}

void Tweens::Add(const std::shared_ptr<Motion>& motion) {
	motion->startFrame = Clock::FrameNumber();
	// A second Add only renews the start frame; a motion listed twice would run at double speed.
	if (std::exchange(motion->isListed, true)) return;
	motions_.push_back(motion);
}

std::vector<Tween> Tweens::Of(const Referable* thing) const {
	std::vector<Tween> found;
	for (const auto& motion : motions_) {
		const bool moves = motion->target.Get() == thing || motion->owner.Get() == thing;
		if (moves && !motion->isPart && !motion->killed) found.push_back(Tween(motion));
	}
	return found;
}

void Tweens::Frame() {
	const double seconds = Clock::Now() - std::exchange(lastNow_, Clock::Now());
	const double realSeconds = Clock::RealNow() - std::exchange(lastRealNow_, Clock::RealNow());
	const std::size_t count = motions_.size();  // those made by the callbacks begin with the next frame
	for (std::size_t i = 0; i < count; ++i) {
		// A copy of the pointer, because a callback may add motions and so move the vector's
		// storage.
		const std::shared_ptr<Motion> motion = motions_[i];
		// The time since the last frame passed before a new motion existed, so it takes a step of
		// 0.
		const bool isNew = motion->startFrame == Clock::FrameNumber();
		Move(*motion, isNew ? 0 : motion->realTime ? realSeconds : seconds);
	}
	std::erase_if(motions_, [](const std::shared_ptr<Motion>& motion) {
		const bool over = motion->killed || motion->IsComplete() || motion->isPart || motion->LostItsOwner();
		if (over) motion->isListed = false;
		if (motion->LostItsOwner()) motion->done.reset();
		return over;
	});
}

void Tweens::Move(Motion& motion, double seconds) {
	if (motion.isPart || motion.paused || motion.killed || motion.IsComplete()) return;
	try {
		motion.Seek(motion.Time() + seconds);
	} catch (const std::exception& error) {
		Log::Error("A tween ended with an error: {}", error.what());
		// The sweep in Frame then removes it, and the other motions still get their turn.
		motion.killed = true;
	}
}

}  // namespace engine
