/*
 * Declares a Throwable that adds a colour and paints with it on contact.
 */
#pragma once

#include "engine/base/Colour.h"
#include "game/player/things/Throwable.h"

namespace game {

// Colours what it hits.
class PaintBucket : public Throwable {
protected:
	void Touched(const engine::Contact& contact) override;

private:
	engine::Colour color;
	BOOST_DESCRIBE_CLASS(PaintBucket, (Throwable), (), (), (color))
};

}  // namespace game
