/*
 * Keeps one colour, white until it is set, and no record of the painters that were given it.
 */
#pragma once

#include "engine/base/Colour.h"
#include "engine/scene/Component.h"

namespace game {

// Gives a painter another colour.
class ModifyPainter : public engine::Component {
public:
	void ModifyPaint(const engine::Object& other) const;

private:
	engine::Colour _color = engine::Colour::White();
	BOOST_DESCRIBE_CLASS(ModifyPainter, (engine::Component), (), (), (_color))
};

}  // namespace game
