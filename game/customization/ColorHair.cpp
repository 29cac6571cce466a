/*
 * Writes the configured colour into a mesh renderer below its owner at the start; without a
 * renderer it does nothing.
 */
#include "game/customization/ColorHair.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"

namespace game {

REGISTER_COMPONENT(ColorHair);

void ColorHair::Started() {
	if (auto* hair = Owner().GetInChildren<engine::MeshRenderer>(true)) hair->values.Set("_BaseColor", color);
}

}  // namespace game
