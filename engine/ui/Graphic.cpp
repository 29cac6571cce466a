/*
 * Gives a graphic its RectTransform at creation, adding one where the object has none.
 */
#include "engine/ui/Graphic.h"

#include "engine/scene/Object.h"
#include "engine/ui/RectTransform.h"

namespace engine {

RectTransform& Graphic::Rect() const {
	return Owner().GetOrAdd<RectTransform>();
}

void Graphic::Created() {
	Rect();
}

}  // namespace engine
