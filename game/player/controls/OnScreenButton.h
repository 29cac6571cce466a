#pragma once

#include "engine/ui/PointerHandlers.h"
#include "game/player/controls/OnScreenControl.h"

namespace game {

// Holds its control down for as long as a finger is on it.
class OnScreenButton : public OnScreenControl, public engine::PressHandler {
public:
	void PointerDown(const engine::PointerEvent& event) override;
	void PointerUp(const engine::PointerEvent& event) override;

protected:
	void Enabled() override;
	void Disabled() override;

private:
	void Press(bool down);

	bool takesOver = false;  // appears where another button was, which may be pressed twice

	bool m_IsPressed = false;
	double shownAt_ = 0;
	BOOST_DESCRIBE_CLASS(OnScreenButton, (OnScreenControl), (), (), (takesOver))
};

}  // namespace game
