#include "engine/app/Pace.h"

#include <algorithm>
#include <thread>

#include "engine/window/Window.h"

namespace engine {

void Pace::Wait(const Window* window) {
	using Seconds = std::chrono::duration<double>;
	const double took = Seconds(std::chrono::steady_clock::now() - last_).count();
	const double rest = Rest(took, window && (!window->HasFocus() || window->IsMinimised()));
	if (rest > 0) std::this_thread::sleep_for(Seconds(rest));
	last_ = std::chrono::steady_clock::now();
}

// A driver may promise to wait and not do it: then frames come faster than the screen can show them.
double Pace::Rest(double frameSeconds, bool inBackground) {
	if (inBackground) return std::max(BackgroundFrame - frameSeconds, 0.0);
	usual_ += (std::min(frameSeconds, 0.1) - usual_) * 0.05;
	const bool screenWaits = screenSeconds_ > 0 && usual_ > screenSeconds_ * 0.8;
	if (screenWaits) return 0;
	const double rest = std::max(Frame - frameSeconds, 0.0);
	usual_ = std::min(usual_, screenSeconds_ * 0.5);  // what was slept says nothing about the screen
	return rest;
}

}  // namespace engine
