#pragma once

#include "engine/scene/Component.h"

namespace game {

// The way of somebody who walks round and round: after the last point comes the first again.
class Path : public engine::Component {
public:
	std::vector<glm::vec3> points;  // from the object's place, neither turned nor scaled

	int Count() const { return static_cast<int>(points.size()); }
	glm::vec3 GetWorldPosition(int index) const;
	glm::vec3 startingPoint() const { return GetWorldPosition(0); }

	// --- as the points are, without the object's place
	glm::vec3 GetRandomPosition() const;
	// Farther from the player than that; after many vain draws the farthest point.
	glm::vec3 GetRandomPosition(const glm::vec3& playerPosition, float offset) const;
	// That far along the way from a point, to the side that lies farther from the player.
	glm::vec3 GetPositionWithOffset(const glm::vec3& playerPosition, int pointIndex, float offset) const;
	glm::vec3 GetAveragePosition() const;

	BOOST_DESCRIBE_CLASS(Path, (engine::Component), (points), (), ())
};

}  // namespace game
