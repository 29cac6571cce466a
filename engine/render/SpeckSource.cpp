/*
 * Lists the component with the current world's Renderer when it is enabled, and takes it off when
 * disabled.
 */
#include "engine/render/SpeckSource.h"

#include "engine/render/Renderer.h"
#include "engine/scene/World.h"

namespace engine {

void SpeckSource::Enabled() {
	World::Current().Use<Renderer>().Add(*this);
}

void SpeckSource::Disabled() {
	World::Current().Use<Renderer>().Remove(*this);
}

}  // namespace engine
