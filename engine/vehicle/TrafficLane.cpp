#include "engine/vehicle/TrafficLane.h"

#include "engine/base/Maths.h"

namespace engine {

void TrafficRoads::Build(std::vector<TrafficLane> lanes) {
	lanes_.clear();
	for (TrafficLane& lane : lanes) {
		if (lane.points.size() < 2) continue;
		Known& known = lanes_.emplace_back();
		known.lane = std::move(lane);
		known.ends.push_back(0);
		for (std::size_t i = 1; i < known.lane.points.size(); ++i) {
			known.ends.push_back(known.ends.back() + glm::distance(known.lane.points[i - 1], known.lane.points[i]));
		}
	}
	constexpr float joined = 1;  // metre
	for (Known& from : lanes_) {
		for (std::size_t to = 0; to < lanes_.size(); ++to) {
			if (glm::distance(from.lane.points.back(), lanes_[to].lane.points.front()) < joined) {
				from.next.push_back(static_cast<int>(to));
			}
		}
	}
}

glm::vec3 TrafficRoads::Place(const Spot& spot) const {
	const Known& known = At(spot.lane);
	const auto end = std::upper_bound(known.ends.begin() + 1, known.ends.end() - 1, spot.along);
	const auto i = static_cast<std::size_t>(end - known.ends.begin());
	const float part = (spot.along - known.ends[i - 1]) / std::max(known.ends[i] - known.ends[i - 1], 1e-4f);
	return glm::mix(known.lane.points[i - 1], known.lane.points[i], std::clamp(part, 0.f, 1.f));
}

}  // namespace engine
