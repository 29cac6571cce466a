/*
 * Has a worker thread synthesise one pass of a score and shares the outcome through a Work that
 * both sides own. The worker publishes the samples under the mutex; readers either poll for them
 * or wait on the condition. A piece keeps its score unchanged after reading, so each take starts
 * from its own copy.
 */
#include "engine/sound/Piece.h"

#include <condition_variable>
#include <mutex>

#include "engine/base/Workers.h"
#include "engine/sound/synth/Score.h"
#include "engine/sound/synth/Synthesiser.h"

namespace engine {

struct Piece::Take::Work {
	Score score;
	std::mutex mutex;
	std::condition_variable finished;
	std::shared_ptr<const Samples> samples;
};

Piece::Take::Take(const Score& score) : work_(std::make_shared<Work>()) {
	work_->score = score;
	// The worker holds its own reference to the Work, so the take may be dropped before the
	// samples are done.
	Workers::Run([work = work_] {
		// Synthesised outside the lock, or Ready would stall for as long as the work takes.
		auto made = std::make_shared<const Samples>(Synthesise(work->score));
		{
			const std::lock_guard lock(work->mutex);
			work->samples = std::move(made);
		}
		work->finished.notify_all();
	});
}

std::shared_ptr<const Samples> Piece::Take::Ready() const {
	const std::lock_guard lock(work_->mutex);
	return work_->samples;
}

std::shared_ptr<const Samples> Piece::Take::Get() const {
	std::unique_lock lock(work_->mutex);
	work_->finished.wait(lock, [this] { return work_->samples != nullptr; });
	return work_->samples;
}

double Piece::Seconds() const {
	return ScoreReader(*score_).Seconds();
}

Piece::Take Piece::Play(int number) const {
	return Take(score_->Pass(number));
}

void AssetKind<Piece>::Read(const Json& json, Piece& piece) {
	const auto score = std::make_shared<Score>();
	ReadJson(json, *score, {.strict = true});
	score->Settle();
	if (!score->piece || !score->stereo) throw JsonError("a piece of music needs a harmony, and both sides");
	for (const Part& part : score->parts) ScoreReader(*score).Notes(part);
	piece.score_ = score;
}
REGISTER_ASSET(Piece);

}  // namespace engine
