#pragma once

#include "engine/base/Colour.h"
#include "engine/scene/Component.h"

namespace game {

// Gives a hair model its colour where nobody else chooses one.
class ColorHair : public engine::Component {
protected:
	void Started() override;

private:
	engine::Colour color;
	BOOST_DESCRIBE_CLASS(ColorHair, (engine::Component), (), (), (color))
};

}  // namespace game
