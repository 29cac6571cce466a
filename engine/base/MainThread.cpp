/*
 * Queues calls under a mutex and runs them in batches on the thread that calls RunPosted.
 */
#include "engine/base/MainThread.h"

#include <mutex>

#include "engine/base/Log.h"

namespace engine {
namespace {

std::mutex mutex;
std::vector<std::function<void()>> posted;

std::vector<std::function<void()>> Take() {
	std::lock_guard lock(mutex);
	return std::exchange(posted, {});
}

}  // namespace

void MainThread::Post(std::function<void()> call) {
	std::lock_guard lock(mutex);
	posted.push_back(std::move(call));
}

void MainThread::RunPosted() {
	// Take empties the queue and frees the mutex first, so a running call can Post without a
	// deadlock.
	for (const auto& call : Take()) {
		try {
			call();
		} catch (const std::exception& error) {
			Log::Error("A call from another thread failed: {}", error.what());
		}
	}
}

void MainThread::Reset() {
	Take();
}

}  // namespace engine
