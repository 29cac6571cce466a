#pragma once

#include "engine/scene/Component.h"
#include "game/player/controls/ControlUI.h"

namespace game {

class Joystick;
class PressableButton;

// Drives with a stick for the left thumb and two pedals for the right one.
class JoyStickCarUI : public ControlUI {
public:
	float HorizontalAxis() const override;
	float VerticalAxis() const override;
	bool Exit() const override { return ExitCarPressed(); }
	bool ExitCarPressed() const;
	// Back to the street.
	void ResetCar();

private:
	engine::Ref<PressableButton> AccelerationButton;
	engine::Ref<PressableButton> DecelerationButton;
	engine::Ref<Joystick> _moveJoystick;
	engine::Ref<PressableButton> ExitCar;
	BOOST_DESCRIBE_CLASS(JoyStickCarUI, (ControlUI), (ResetCar), (),
						 (AccelerationButton, DecelerationButton, _moveJoystick, ExitCar))
};

}  // namespace game
