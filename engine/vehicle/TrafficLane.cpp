/*
 * Turns a list of lanes into a network that cars can follow. Build measures each lane it keeps,
 * links it to the lanes that begin where it ends, and notes which short lanes it meets; Place then
 * turns a lane and a distance into a point. Links and crossings are indices into lanes_, so they
 * hold only until the next Build.
 */
#include "engine/vehicle/TrafficLane.h"

#include "engine/base/Maths.h"

namespace engine {
namespace {

constexpr float joined = 1;  // metre

bool Joined(const glm::vec3& a, const glm::vec3& b) {
	return glm::distance(a, b) < joined;
}

}  // namespace

void TrafficRoads::Build(std::vector<TrafficLane> lanes) {
	lanes_.clear();
	for (TrafficLane& lane : lanes) {
		// A lane needs two points for PlaceOn to work between. Skipped ones get no number, so
		// later lanes move up by one.
		if (lane.points.size() < 2) continue;
		Known& known = lanes_.emplace_back();
		known.lane = std::move(lane);
		known.ends.push_back(0);
		for (std::size_t i = 1; i < known.lane.points.size(); ++i) {
			known.ends.push_back(known.ends.back() + glm::distance(known.lane.points[i - 1], known.lane.points[i]));
		}
		for (const glm::vec3& point : known.lane.points) known.box.Add(point);
	}
	for (Known& from : lanes_) {
		for (std::size_t to = 0; to < lanes_.size(); ++to) {
			const Known& other = lanes_[to];
			if (Joined(from.lane.points.back(), other.lane.points.front())) from.next.push_back(static_cast<int>(to));
			const float until = &other != &from ? MeetUntil(from, other) : 0;
			if (until > 0) from.crosses.push_back({static_cast<int>(to), until});
		}
	}
}

// How far along b one can meet somebody on a; 0 if nowhere. Whoever comes from the same place follows, and doesn't
// cross.
float TrafficRoads::MeetUntil(const Known& a, const Known& b) {
	constexpr float width = 2.4f;  // metres, of a car and some air
	if (a.ends.back() > LongestCrossing || b.ends.back() > LongestCrossing) return 0;
	// Nearly all of a city's lanes lie far apart.
	if (glm::any(glm::greaterThan(a.box.low, b.box.high + width)) ||
		glm::any(glm::greaterThan(b.box.low, a.box.high + width))) {
		return 0;
	}
	const auto &from = a.lane.points, &to = b.lane.points;
	if (Joined(from.front(), to.front()) || Joined(from.back(), to.front()) || Joined(to.back(), from.front()))
		return 0;
	// Goes back from b's end, so that the first hit is the last place to meet. If that is at metre
	// 7, the result is 8; a hit at 0 still gives 1, which sets it apart from no meeting.
	for (float j = std::floor(b.ends.back()); j >= 0; --j) {
		for (float i = 0; i < a.ends.back(); ++i) {
			if (glm::distance(PlaceOn(a, i), PlaceOn(b, j)) < width) return j + 1;
		}
	}
	return 0;
}

glm::vec3 TrafficRoads::Place(const Spot& spot) const {
	return PlaceOn(At(spot.lane), spot.along);
}

glm::vec3 TrafficRoads::PlaceOn(const Known& known, float along) {
	// The first and last distances stay out of the search, which keeps i within the points even
	// for a place off the lane. With ends 0, 5, 12 and along 8, i is 2 and part 3/7.
	const auto end = std::upper_bound(known.ends.begin() + 1, known.ends.end() - 1, along);
	const auto i = static_cast<std::size_t>(end - known.ends.begin());
	const float part = (along - known.ends[i - 1]) / std::max(known.ends[i] - known.ends[i - 1], 1e-4f);
	return glm::mix(known.lane.points[i - 1], known.lane.points[i], std::clamp(part, 0.f, 1.f));
}

}  // namespace engine
