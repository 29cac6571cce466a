/*
 * Picks places on a closed ring of points: a corner, a random spot on a side, a spot some way from
 * a corner, or the mean. Only GetWorldPosition adds the owner's position. The others stay relative
 * to it, so a player position passed in must be in that same frame.
 */
#include "game/npc/crowd/Path.h"

#include <numeric>

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"

namespace game {
namespace {

REGISTER_COMPONENT(Path);

// That far along the way to another point, and not beyond it.
glm::vec3 Towards(const glm::vec3& from, const glm::vec3& to, float metres) {
	const float length = glm::distance(from, to);
	// Two equal points have length 0 and return early, so nothing is divided by zero. With points
	// 10 apart and 4 metres the factor is 0.4.
	return length <= metres ? to : from + (to - from) * (metres / length);
}

}  // namespace

glm::vec3 Path::GetWorldPosition(int index) const {
	return Owner().Position() + points.at(static_cast<std::size_t>(index));
}

glm::vec3 Path::GetRandomPosition() const {
	const int index = engine::Random::Below(Count());
	const glm::vec3& from = points.at(static_cast<std::size_t>(index));
	const glm::vec3& to = points[static_cast<std::size_t>((index + 1) % Count())];
	return glm::mix(from, to, engine::Random::Value());
}

glm::vec3 Path::GetRandomPosition(const glm::vec3& playerPosition, float offset) const {
	constexpr int draws = 50;
	glm::vec3 farthest = GetRandomPosition();
	// The first draw beyond the offset ends the loop, so a caller may still get a nearer place
	// after 51 draws.
	for (int i = 0; i < draws && glm::distance(farthest, playerPosition) <= offset; ++i) {
		const glm::vec3 drawn = GetRandomPosition();
		if (glm::distance(drawn, playerPosition) > glm::distance(farthest, playerPosition)) farthest = drawn;
	}
	return farthest;
}

glm::vec3 Path::GetPositionWithOffset(const glm::vec3& playerPosition, int pointIndex, float offset) const {
	// Adding Count() keeps the index before the first from going negative: with 4 points, -1
	// becomes 3 and 4 becomes 0.
	const auto at = [this](int index) { return points.at(static_cast<std::size_t>((index + Count()) % Count())); };
	const glm::vec3 ahead = Towards(at(pointIndex), at(pointIndex + 1), offset);
	const glm::vec3 back = Towards(at(pointIndex), at(pointIndex - 1), offset);
	return glm::distance(ahead, playerPosition) > glm::distance(back, playerPosition) ? ahead : back;
}

glm::vec3 Path::GetAveragePosition() const {
	return std::accumulate(points.begin(), points.end(), glm::vec3(0)) / static_cast<float>(points.size());
}

}  // namespace game
