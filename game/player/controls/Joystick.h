#pragma once

#include "engine/ui/PointerHandlers.h"
#include "game/player/controls/OnScreenControl.h"

namespace engine {
class RectTransform;
}

namespace game {

enum class AxisOptions { Both, Horizontal, Vertical };
BOOST_DESCRIBE_ENUM(AxisOptions, Both, Horizontal, Vertical)

// A stick for the thumb: a handle that is drawn out of the middle of its background.
class Joystick : public OnScreenControl, public engine::PressHandler, public engine::DragHandler {
public:
	engine::Event<> onPointerDown;
	engine::Event<> onPointerUp;

	float handleRange = 1;  // of the handle, in parts of the background's radius
	float deadZone = 0;     // of the input, which grows to 1 at the rim
	AxisOptions axisOptions = AxisOptions::Both;
	bool snapX = false;  // only -1, 0 and 1
	bool snapY = false;

	float Horizontal() const { return snapX ? Snapped(input.x, true) : input.x; }
	float Vertical() const { return snapY ? Snapped(input.y, false) : input.y; }
	glm::vec2 Direction() const { return {Horizontal(), Vertical()}; }

	// Lets go without telling anybody.
	void ResetInput();

	void PointerDown(const engine::PointerEvent& event) override;
	void PointerUp(const engine::PointerEvent& event) override;
	void Dragged(const engine::PointerEvent& event) override;

protected:
	void Started() override;
	void Disabled() override { ResetInput(); }
	// `radius` is that of the background, in units of the canvas.
	virtual void HandleInput(float magnitude, const glm::vec2& normalised, const glm::vec2& radius);
	// A finger comes down, or leaves.
	virtual void Land(const glm::vec2& place) { (void)place; }
	virtual void Rest() {}

	engine::Ref<engine::RectTransform> background;
	glm::vec2 input{0};

private:
	void Follow(const glm::vec2& place);
	float Snapped(float value, bool across) const;

	engine::Ref<engine::RectTransform> handle;
	int finger_ = -1;  // another one changes nothing until this one is lifted

	BOOST_DESCRIBE_CLASS(Joystick, (OnScreenControl), (handleRange, deadZone, axisOptions, snapX, snapY), (background),
						 (handle))
};

}  // namespace game
