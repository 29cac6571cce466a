/*
 * Hands its present colour to PaintAll, or the object to CleanAll. Nothing painted is remembered,
 * so a new colour shows only in later calls to Paint.
 */
#include "game/world/props/Painter.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/kinds/IPaintable.h"

namespace game {

REGISTER_COMPONENT(Painter);

void Painter::Paint(const engine::Object& objectToPaint) const {
	PaintAll(objectToPaint, _paintColor);
}

void Painter::RemovePaint(const engine::Object& objectToPaint) const {
	CleanAll(objectToPaint);
}

}  // namespace game
