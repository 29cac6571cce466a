/*
 * Makes the light of a scene known to the Renderer while enabled, and turns the two sun angles
 * into a direction without roll.
 */
#include "engine/render/Daylight.h"

#include "engine/render/Renderer.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(Daylight);

void Daylight::Enabled() {
	World::Current().Use<Renderer>().Add(*this);
}

void Daylight::Disabled() {
	World::Current().Use<Renderer>().Remove(*this);
}

glm::vec3 Daylight::SunDirection() const {
	return FromEuler({sunAngles.x, sunAngles.y, 0}) * Forward;
}

}  // namespace engine
