/*
 * Sets its own colour on the Painter of the given object; an object without one is left as it is.
 */
#include "game/world/props/ModifyPainter.h"

#include "engine/scene/ClassInfo.h"
#include "game/world/props/Painter.h"

namespace game {

REGISTER_COMPONENT(ModifyPainter);

void ModifyPainter::ModifyPaint(const engine::Object& other) const {
	if (auto* painter = other.Get<Painter>()) painter->SetPaintColor(_color);
}

}  // namespace game
