#pragma once

#include <glm/glm.hpp>

namespace engine {

// What a finger or the mouse does. Places are in pixels from the lower left of the screen.
struct PointerEvent {
	int finger = 0;
	glm::vec2 place{0};
	glm::vec2 moved{0};  // since the last event
	glm::vec2 start{0};  // where it went down
	glm::vec2 wheel{0};  // steps, up and right positive
};

// What components of the interface answer to. An event goes to the topmost graphic under the finger, or to the nearest
// object above it in the tree that has a handler for it: there, to all of them.
class PressHandler {
public:
	virtual ~PressHandler() = default;
	virtual void PointerDown(const PointerEvent& event) { (void)event; }
	// Wherever the finger is by then.
	virtual void PointerUp(const PointerEvent& event) { (void)event; }
};

class ClickHandler {
public:
	virtual ~ClickHandler() = default;
	virtual void PointerClick(const PointerEvent& event) = 0;
};

class DragHandler {
public:
	virtual ~DragHandler() = default;
	// Asked when the finger begins to move; otherwise the next one above is asked.
	virtual bool WantsDrag(const PointerEvent& event) { return (void)event, true; }
	virtual void DragBegan(const PointerEvent& event) { (void)event; }
	virtual void Dragged(const PointerEvent& event) = 0;
	virtual void DragEnded(const PointerEvent& event) { (void)event; }
};

class WheelHandler {
public:
	virtual ~WheelHandler() = default;
	virtual void WheelTurned(const PointerEvent& event) = 0;
};

// The mouse over an element, pressed or not.
class HoverHandler {
public:
	virtual ~HoverHandler() = default;
	virtual void PointerEntered() {}
	virtual void PointerLeft() {}
};

}  // namespace engine
