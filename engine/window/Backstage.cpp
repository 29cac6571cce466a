/*
 * Runs graphics work on threads that each have a hidden window and a context of their own. Run
 * queues the work and starts a closed stage if there is one; its thread empties the shared queue
 * in Work and closes again. The mutex guards the queue and the isOpen flags.
 */
#include "engine/window/Backstage.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <algorithm>

#include "engine/base/Log.h"

namespace engine {

Backstage::Backstage(std::size_t stages) {
	for (std::size_t i = 0; i < stages; ++i) {
		SDL_Window* window = SDL_CreateWindow("", 0, 0, 64, 64, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN);
		if (window) stages_.push_back({window, {}});
	}
}

Backstage::~Backstage() {
	{
		const std::lock_guard lock(mutex_);
		works_.clear();
	}
	for (Stage& stage : stages_) {
		if (stage.thread.joinable()) stage.thread.join();
		SDL_DestroyWindow(stage.window);
	}
}

void Backstage::Run(std::function<void()> work) {
	if (stages_.empty()) return;
	const std::lock_guard lock(mutex_);
	works_.push_back(std::move(work));
	++unfinished_;
	const auto closed = std::ranges::find(stages_, false, &Stage::isOpen);
	if (closed == stages_.end()) return;
	// A std::thread must be joined before another takes its place, or the program ends. The old
	// one gave up the mutex for good after clearing isOpen, so waiting with the lock held can't
	// deadlock.
	if (closed->thread.joinable()) closed->thread.join();
	closed->isOpen = true;
	closed->thread = std::thread([this, stage = &*closed] { Work(*stage); });
}

void Backstage::Work(Stage& stage) {
	void* context = SDL_GL_CreateContext(stage.window);
	std::unique_lock lock(mutex_);
	while (!works_.empty()) {
		const std::function<void()> work = std::move(works_.front());
		works_.pop_front();
		lock.unlock();
		try {
			if (context) {
				work();
				glFinish();
			}
		} catch (const std::exception& error) {
			Log::Warning("Not ready for a picture yet: {}", error.what());
		}
		lock.lock();
		--unfinished_;
	}
	stage.isOpen = false;
	lock.unlock();
	if (context) SDL_GL_DeleteContext(context);
	SDL_TLSCleanup();  // SDL does so by itself only for threads of its own
}

}  // namespace engine
