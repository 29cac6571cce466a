#pragma once

#include <boost/describe.hpp>
#include <glm/glm.hpp>

#include "game/core/kinds/Area.h"

namespace game {

// What counts as being in an area, for missions: a box on the ground, which the map's icon and the arrow show the
// middle of.
struct LocationRaduis {
	Area targetArea = Area::Any;
	glm::vec3 targetLocationPosition{0};
	glm::vec3 targetLocationColliderRaduis{10};  // width, height and depth in metres
	glm::vec3 targetLocationColliderCenter{0};   // from the position
};
BOOST_DESCRIBE_STRUCT(LocationRaduis, (),
					  (targetArea, targetLocationPosition, targetLocationColliderRaduis, targetLocationColliderCenter))

}  // namespace game
