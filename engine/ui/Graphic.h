#pragma once

#include "engine/base/Colour.h"
#include "engine/scene/Component.h"

namespace engine {

class Painter;
class RectTransform;

// Something to see on an element of the interface.
class Graphic : public Component {
public:
	Colour GetColour() const { return colour.value_or(StyleColour()); }
	void SetColour(const Colour& value) { colour = value; }
	float Alpha() const { return GetColour().a; }
	void SetAlpha(float alpha) { colour = GetColour().WithAlpha(alpha); }
	// Fingers and the mouse meet it; otherwise they reach what lies below.
	bool IsTouchable() const { return touchable; }

	RectTransform& Rect() const;

	virtual void Paint(Painter& painter, RectTransform& rect) = 0;
	// How far it may be seen beyond its element, in the canvas's units: shadows and outlines.
	virtual float Overhang() { return 64; }
	virtual float ContentWidth() { return 0; }
	virtual float ContentHeight(float width) { return (void)width, 0; }

	// How the control that it belongs to feels just now.
	struct Feel {
		Colour tint = Colour::White();
		float pressed = 0;
		float grey = 0;
	};
	Feel feel;
	// Of what lies on it, while it is pressed down.
	virtual float ContentLift() const { return 0; }

protected:
	void Created() override;
	// While no colour was set.
	virtual Colour StyleColour() const { return Colour::White(); }

	std::optional<Colour> colour;
	bool touchable = true;

	BOOST_DESCRIBE_CLASS(Graphic, (Component), (), (colour, touchable), ())
};

}  // namespace engine
