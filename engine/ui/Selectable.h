#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace engine {

// What all controls have in common: they can be locked, and show that they are pressed, hovered, focused or locked.
class Selectable : public Component, public PressHandler, public HoverHandler {
public:
	bool IsInteractable() const;  // by itself and by all groups above it
	void SetInteractable(bool on) { interactable = on; }
	bool IsPressed() const { return held_; }
	bool IsReachedByKeys() const { return keys && IsInteractable(); }
	bool IsQuick() const { return quick; }
	// Whoever presses one that isn't quick twice within so many seconds did it by accident, and has pressed it once.
	static constexpr double Accident = 0.5;

	// As a key or a gamepad's button does it.
	virtual void Press() {}
	// Takes an arrow key for itself; otherwise the focus moves on.
	virtual bool TakesMove(const glm::vec2& direction) { return (void)direction, false; }
	virtual bool TakesText() const { return false; }
	virtual void Selected() {}
	virtual void Deselected() {}

	void PointerDown(const PointerEvent& event) override;
	void PointerUp(const PointerEvent& event) override;
	void PointerEntered() override { hovered_ = true; }
	void PointerLeft() override { hovered_ = false; }

protected:
	void Frame() override;
	void Disabled() override;

	bool interactable = true;
	bool keys = true;    // lead here; not to a backdrop, for one
	bool quick = false;  // pressed again and again on purpose, such as a letter

private:
	bool held_ = false;
	bool hovered_ = false;
	float pressed_ = 0;  // 0..1, on their way
	float lit_ = 0;
	float locked_ = -1;

	BOOST_DESCRIBE_CLASS(Selectable, (Component), (), (interactable, keys, quick), ())
};

}  // namespace engine
