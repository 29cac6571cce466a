#pragma once

#include "game/player/controls/Joystick.h"

namespace game {

// A stick that stays where it is drawn.
class FixedJoystick : public Joystick {
private:
	BOOST_DESCRIBE_CLASS(FixedJoystick, (Joystick), (), (), ())
};

}  // namespace game
