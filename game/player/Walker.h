#pragma once

#include <glm/glm.hpp>

#include <functional>

namespace game {

// Walks through the city as somebody with a gamepad does: along the pavements, round what stands in the way, and up
// again after a fall.
class Walker {
public:
	// `wait`: lets the game go on for so many seconds.
	explicit Walker(std::function<void(double)> wait) : Wait(std::move(wait)) {}

	using Place = std::function<glm::vec3()>;  // it may walk, too
	// Until it is within so many metres; false when that took too long, or when `enough` says so before.
	bool GoTo(const Place& place, float within, double seconds = 90, const std::function<bool()>& enough = {});
	bool GoTo(const glm::vec3& place, float within = 0.5f, double seconds = 90) {
		return GoTo([place] { return place; }, within, seconds);
	}
	void Face(const glm::vec3& place);
	void Run(const glm::vec3& way);  // until told otherwise
	void Stop() { Push(glm::vec3(0), false); }
	static glm::vec3 Here();

private:
	void Push(const glm::vec3& way, bool run);

	std::function<void(double)> Wait;
	int stuck_ = 0;  // looks without a step
	int aside_ = 0;  // looks that a detour still takes
	int detours_ = 0;
	bool pressesRun_ = false;
};

}  // namespace game
