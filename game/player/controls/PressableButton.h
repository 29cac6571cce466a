#pragma once

#include "engine/scene/Calls.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace game {

// Something on the screen that counts for as long as a finger is on it.
class PressableButton : public engine::Component, public engine::PressHandler {
public:
	bool IsHeld() const { return held_ || tapped_; }

	void PointerDown(const engine::PointerEvent& event) override;
	void PointerUp(const engine::PointerEvent& event) override;

protected:
	void LateFrame() override { tapped_ = false; }
	void Disabled() override { tapped_ = false, Hold(false); }

private:
	void Hold(bool down);

	bool held_ = false;
	bool tapped_ = false;    // so that a tap shorter than a frame counts, too
	engine::Calls pressed_;  // what happens when the finger comes down
	BOOST_DESCRIBE_CLASS(PressableButton, (engine::Component), (), (), (pressed_))
};

}  // namespace game
