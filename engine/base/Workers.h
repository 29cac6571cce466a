#pragma once

#include <functional>

namespace engine {

// Threads for long calculations that touch nothing of the game: making sounds, models, pictures.
// What they have to say goes back through MainThread::Post.
class Workers {
public:
	static void Run(std::function<void()> work);
	// Until nothing is left to do: before something goes that they may be reading.
	static void Finish();
};

}  // namespace engine
