#pragma once

#include <glm/glm.hpp>

namespace engine {

// A finger on the screen, or the mouse with its left button down.
struct Touch {
	enum class Phase { Began, Moved, Stationary, Ended, Cancelled };

	int id = 0;  // the first finger is 0
	Phase phase = Phase::Began;
	glm::vec2 position{0};  // pixels from the lower left corner
	glm::vec2 delta{0};     // since the last frame
	glm::vec2 start{0};
	double startTime = 0;  // real time
	bool isTap = false;    // it ended soon and where it began
};

}  // namespace engine
