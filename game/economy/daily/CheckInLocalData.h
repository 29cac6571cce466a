#pragma once

#include <boost/describe.hpp>
#include <glm/glm.hpp>
#include <map>

#include "engine/base/DateTime.h"

namespace game {

// One spot of the running event: where it is, and what it gave.
struct CheckInPointData {
	glm::vec3 point{0};
	float boost = 0;      // per cent; 0 while it isn't told
	engine::Utc endDate;  // of the booster that the player got here
};
BOOST_DESCRIBE_STRUCT(CheckInPointData, (), (point, boost, endDate))

// What this machine knows of the running event: where its spots are, and which of them are claimed. The claims aren't
// stored here, they come from the backend's boosters.
struct CheckInLocalData {
	using Points = std::map<int, CheckInPointData>;  // by their number in the event
	Points pointDatas;
	Points doneDatas;

	static CheckInLocalData Load();
	void Save() const;
	static void Delete();
};

}  // namespace game
