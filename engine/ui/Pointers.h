#pragma once

#include <optional>
#include <vector>

#include "engine/scene/World.h"
#include "engine/ui/PointerHandlers.h"

namespace engine {

// Brings what fingers and mouse do to the elements of the interface. Whoever taps twice where once was meant has tapped
// once: neither the same control is pressed again, nor what has just opened or taken its place beneath the finger.
class Pointers : public System {
public:
	static Pointers& Current() { return World::Current().Use<Pointers>(); }
	Pointers();

	// Is this point of the screen the interface's, not the world's?
	bool IsOverInterface(const glm::vec2& place) const;
	// A finger that went down on the interface belongs to it until it leaves.
	bool IsOnInterface(int finger) const;
	// What a finger there is meant for: a thumb covers more than a small control, so what lies beside one belongs to
	// it, as far as no other control is nearer.
	Object* Meant(const glm::vec2& place) const;
	// How much a thumb covers, in pixels: 44 points, of which a phone is 375 wide.
	static float Thumb();

	// The middle of an element, where a player would press it. Nowhere, when something else lies over it, or it is
	// hidden, locked or off the screen.
	std::optional<glm::vec2> PlaceOf(Object& element) const;
	// Presses there and lets go, as somebody who has looked and means it; false when there is no such place.
	bool Tap(Object& element);
	void TapAt(const glm::vec2& place);

	void BeginFrame() override;

private:
	struct Finger {
		int id;
		PointerEvent event;
		Ref<Object> pressed;  // has the handlers that were told
		Ref<Object> clickable;
		Ref<Object> under;  // where it went down
		Ref<Object> dragged;
		bool dragging = false;
		bool isAccident = false;  // the second tap, where one was meant
	};
	struct Tapped {
		glm::vec2 place;
		double at;  // real time
		Ref<Object> on;
		bool onWorld;  // where nothing of the interface lay
	};
	Object* UnderFinger(const glm::vec2& place) const;
	static float Slack(const Finger& finger);
	bool IsStillOn(Object& pressed, const Finger& finger) const;
	bool IsAccident(const Finger& finger) const;
	bool IsAsBefore(const Tapped& tap) const;
	void Down(int id, const glm::vec2& place);
	void Move(Finger& finger, const glm::vec2& place);
	void Up(int id, const glm::vec2& place, bool cancelled);
	void Hover(const glm::vec2& place);
	void Turn(const glm::vec2& place, const glm::vec2& steps);
	Finger* Find(int id);

	std::vector<Finger> fingers_;
	std::vector<Tapped> taps_;          // so short ago that another one may be an accident
	std::vector<Ref<Object>> hovered_;  // the element under the mouse and all above it
	glm::vec2 mouse_{-1, -1};
};

}  // namespace engine
