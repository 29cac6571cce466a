#pragma once

#include "engine/scene/Component.h"

namespace engine {

class RectTransform;

// Decides where the children of its element lie. Asked in every frame, from the top of the tree down, when the size of
// the element itself stands.
class Arranger : public Component {
public:
	virtual void Arrange(RectTransform& rect) = 0;
	// What its content takes; 0 when that doesn't matter.
	virtual float MeasureWidth(RectTransform& rect) { return (void)rect, 0; }
	virtual float MeasureHeight(RectTransform& rect, float width) { return (void)rect, (void)width, 0; }
	// Children are placed by it, not by their own anchors.
	virtual bool PlacesChildren() const { return true; }

	BOOST_DESCRIBE_CLASS(Arranger, (Component), (), (), ())
};

}  // namespace engine
