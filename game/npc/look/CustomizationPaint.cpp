/*
 * Switches a splash of paint on the clothes on and off through their renderer's values.
 */
#include "game/npc/look/CustomizationPaint.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(CustomizationPaint);

void CustomizationPaint::Paint(const engine::Colour& color) {
	auto* clothes = Owner().GetInChildren<engine::MeshRenderer>();
	if (!clothes) return;
	clothes->values.Set(k_paintColorKey, color);
	clothes->values.Set(k_paintKey, 1);
}

void CustomizationPaint::RemovePaint() {
	auto* clothes = Owner().GetInChildren<engine::MeshRenderer>(true);
	// The colour may stay, because Paint sets it anew before it switches the splash on.
	if (clothes) clothes->values.Set(k_paintKey, 0);
}

}  // namespace game
