#pragma once

#include <glm/glm.hpp>

#include <vector>

#include "engine/base/Reflect.h"

namespace engine {

// One direction of a street. Where it ends, lanes that begin there go on.
struct TrafficLane {
	std::vector<glm::vec3> points;  // in driving order
	float speed = 8;                // m/s
};
BOOST_DESCRIBE_STRUCT(TrafficLane, (), (points, speed))

// All lanes of a city and how they hang together.
class TrafficRoads {
public:
	struct Spot {
		int lane = 0;
		float along = 0;  // metres from its beginning
	};

	void Build(std::vector<TrafficLane> lanes);

	int Count() const { return static_cast<int>(lanes_.size()); }
	float Length(int lane) const { return At(lane).ends.back(); }
	float Speed(int lane) const { return At(lane).lane.speed; }
	const std::vector<int>& Next(int lane) const { return At(lane).next; }
	glm::vec3 Place(const Spot& spot) const;

private:
	struct Known {
		TrafficLane lane;
		std::vector<float> ends;  // the distance at each point
		std::vector<int> next;
	};
	const Known& At(int lane) const { return lanes_[static_cast<std::size_t>(lane)]; }
	std::vector<Known> lanes_;
};

}  // namespace engine
