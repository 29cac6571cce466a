#pragma once

#include <atomic>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

struct SDL_Window;

namespace engine {

// Other ways to the graphics card, for what takes a driver long the first time. What was drawn here, where nobody sees
// it, the driver has in store when the game draws the same.
class Backstage {
public:
	explicit Backstage(std::size_t stages);  // none: it is all made when it is first drawn
	~Backstage();                            // what has begun comes to its end, the rest is dropped
	Backstage(const Backstage&) = delete;
	Backstage& operator=(const Backstage&) = delete;

	// Beside the game, with a blank picture to draw into. The work touches nothing of the game, and leaves nothing.
	void Run(std::function<void()> work);
	bool IsBusy() const { return unfinished_ > 0; }

private:
	struct Stage {
		SDL_Window* window;
		std::thread thread;
		bool isOpen = false;
	};
	void Work(Stage& stage);

	std::vector<Stage> stages_;
	std::mutex mutex_;
	std::deque<std::function<void()>> works_;
	std::atomic<int> unfinished_ = 0;
};

}  // namespace engine
