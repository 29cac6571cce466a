#pragma once

#include "engine/base/Colour.h"
#include "engine/scene/Component.h"

namespace game {

// Splashes its colour over what it is given, or takes the paint off again.
class Painter : public engine::Component {
public:
	void Paint(const engine::Object& objectToPaint) const;
	void RemovePaint(const engine::Object& objectToPaint) const;
	void SetPaintColor(const engine::Colour& color) { _paintColor = color; }

private:
	engine::Colour _paintColor = engine::Colour::White();
	BOOST_DESCRIBE_CLASS(Painter, (engine::Component), (SetPaintColor), (), (_paintColor))
};

}  // namespace game
