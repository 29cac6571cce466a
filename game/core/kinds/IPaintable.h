#pragma once

#include "engine/base/Colour.h"
#include "engine/scene/Object.h"

namespace game {

// What a splash of paint stays on.
class IPaintable {
public:
	virtual ~IPaintable() = default;
	virtual void Paint(const engine::Colour& color) = 0;
	virtual void RemovePaint() = 0;
};

// Everything on and below the object that takes paint.
inline void PaintAll(const engine::Object& object, const engine::Colour& color) {
	for (IPaintable* paintable : object.GetAllInChildren<IPaintable>()) paintable->Paint(color);
}
inline void CleanAll(const engine::Object& object) {
	for (IPaintable* paintable : object.GetAllInChildren<IPaintable>()) paintable->RemovePaint();
}

}  // namespace game
