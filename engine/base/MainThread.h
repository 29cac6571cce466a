#pragma once

#include <functional>

namespace engine {

// The one road from other threads into the game: calls run on the main thread, in order, at the next frame's start.
class MainThread {
public:
	static void Post(std::function<void()> call);
	// Runs what was posted before this moment; a call posted from one of them waits for the next frame.
	static void RunPosted();
	static void Reset();
};

}  // namespace engine
