#pragma once

#include <chrono>

namespace engine {

class Window;

// Keeps the game in step with the screen. Where the screen itself makes the game wait, nothing else does, or pictures
// would stand twice as long every now and then. Nobody looks at a window in the background sixty times a second.
class Pace {
public:
	// The screen's own time between two pictures; 0 where it can't be waited for.
	explicit Pace(double screenSeconds) : screenSeconds_(screenSeconds) {}

	// At the end of a frame.
	void Wait(const Window* window);
	// How long to sleep after a frame that took so long from its beginning.
	double Rest(double frameSeconds, bool inBackground);

private:
	static constexpr double Frame = 1.0 / 60;
	static constexpr double BackgroundFrame = 1.0 / 20;

	std::chrono::steady_clock::time_point last_ = std::chrono::steady_clock::now();
	double screenSeconds_;
	double usual_ = Frame;  // how long frames take of late, with the screen's wait
};

}  // namespace engine
