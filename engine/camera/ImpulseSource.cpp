/*
 * Passes a shake on to the world's cameras, scaled by the strength set here.
 */
#include "engine/camera/ImpulseSource.h"

#include "engine/camera/Cameras.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(ImpulseSource);

void ImpulseSource::GenerateImpulse(float force) {
	World::Current().Use<Cameras>().Shake(force * strength_, duration_);
}

}  // namespace engine
