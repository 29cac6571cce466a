/*
 * Makes the samples of a sound once, on a worker thread, when somebody first asks for them. Copies
 * of a clip share one Work, and with it the samples. Reading fills in the score and the length
 * before any work begins, and the worker then reads the score without a lock.
 */
#include "engine/sound/SoundClip.h"

#include <atomic>
#include <condition_variable>
#include <mutex>

#include "engine/base/Workers.h"
#include "engine/sound/synth/Score.h"
#include "engine/sound/synth/Synthesiser.h"

namespace engine {

struct SoundClip::Work {
	Score score;
	double seconds = 0;
	bool begun = false;  // only the main thread asks

	std::mutex mutex;
	std::condition_variable finished;
	std::shared_ptr<const Samples> samples;

	void Make() {
		auto made = std::make_shared<const Samples>(Synthesise(score));
		{
			const std::lock_guard lock(mutex);
			samples = std::move(made);
		}
		finished.notify_all();
	}
};

SoundClip::SoundClip() : work_(std::make_shared<Work>()) {}
SoundClip::~SoundClip() = default;

double SoundClip::Seconds() const {
	return work_->seconds;
}

void SoundClip::Prepare() const {
	// This flag isn't guarded by the mutex, so Prepare, and with it Ready and Get, must stay on
	// one thread.
	if (std::exchange(work_->begun, true)) return;
	Workers::Run([work = work_] { work->Make(); });
}

std::shared_ptr<const Samples> SoundClip::Ready() const {
	Prepare();
	const std::lock_guard lock(work_->mutex);
	return work_->samples;
}

std::shared_ptr<const Samples> SoundClip::Get() const {
	Prepare();
	std::unique_lock lock(work_->mutex);
	// The condition is tested before sleeping too, so samples finished earlier are returned at
	// once.
	work_->finished.wait(lock, [this] { return work_->samples != nullptr; });
	return work_->samples;
}

void AssetKind<SoundClip>::Read(const Json& json, SoundClip& clip) {
	Score& score = clip.work_->score;
	ReadJson(json, score, {.strict = true});
	score.Settle();
	const ScoreReader reader(score);
	for (const Part& part : score.parts) reader.Notes(part);
	clip.work_->seconds = reader.Seconds();
	// Sound takes the place of a looping voice modulo this length, which therefore can't be zero.
	if (clip.work_->seconds <= 0) throw JsonError("nothing is to be heard");
}
REGISTER_ASSET(SoundClip);

}  // namespace engine
