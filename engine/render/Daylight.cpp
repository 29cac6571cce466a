#include "engine/render/Daylight.h"

#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(Daylight);

glm::vec3 Daylight::SunDirection() const {
	return FromEuler({sunAngles.x, sunAngles.y, 0}) * Forward;
}

}  // namespace engine
