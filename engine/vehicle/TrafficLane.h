#pragma once

#include <glm/glm.hpp>

#include <vector>

#include "engine/base/Reflect.h"
#include "engine/model/Bounds.h"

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
	static constexpr float LongestCrossing = 30;  // metres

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
	// The short lanes over a crossing: those that a car on this one would meet there. None for a stretch of street.
	struct Crossing {
		int lane = 0;
		float until = 0;  // metres along it; who is further no longer is in the way
	};
	const std::vector<Crossing>& Crosses(int lane) const { return At(lane).crosses; }

private:
	struct Known {
		TrafficLane lane;
		std::vector<float> ends;  // the distance at each point
		Bounds box;
		std::vector<int> next;
		std::vector<Crossing> crosses;
	};
	const Known& At(int lane) const { return lanes_[static_cast<std::size_t>(lane)]; }
	static glm::vec3 PlaceOn(const Known& known, float along);
	static float MeetUntil(const Known& a, const Known& b);
	std::vector<Known> lanes_;
};

}  // namespace engine
