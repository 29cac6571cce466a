#pragma once

#include <glm/glm.hpp>

#include <functional>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/input/Control.h"
#include "engine/input/TextEntry.h"
#include "engine/input/Touch.h"
#include "engine/scene/World.h"

namespace engine {

class ActionMap;

// What the player's hands do. Devices, on-screen controls and tests tell it; actions, the interface and text fields
// ask it. What is told takes effect at the beginning of the next frame and then holds for all of that frame.
class Input : public System {
public:
	static Input& Current() { return World::Current().Use<Input>(); }

	// --- to ask
	// 0..1 in x for a button, -1..1 for both ways of a stick.
	glm::vec2 Value(const Control& control) const;
	bool IsPressed(std::string_view control) const { return Value(Control(control)).x >= 0.5f; }

	// What was used last.
	Device InHand() const { return inHand_; }
	// Until something is used.
	void BeginWith(Device device) { inHand_ = device; }

	const glm::vec2& MousePosition() const { return mouse_; }  // pixels from the lower left corner
	const glm::vec2& Wheel() const { return wheel_; }          // steps turned this frame, up and right positive
	// All fingers on the screen; one that has left it is there for one frame more.
	const std::vector<Touch>& Fingers() const { return touches_; }
	// The same for those who asked for them: empty while nobody follows touches.
	const std::vector<Touch>& Touches() const;
	void FollowTouches() { ++touchFollowers_; }
	void UnfollowTouches() { touchFollowers_ = std::max(touchFollowers_ - 1, 0); }

	// In the order in which it was typed, at the beginning of a frame.
	Event<const TextEntry&> OnText;
	Event<int> GamepadDisconnected;

	// --- to tell; the sources of one control don't disturb each other, the one moved furthest holds
	static constexpr int Virtual = -1;   // whoever plays without a device of their own
	static constexpr int OnScreen = -5;  // controls on the screen: these and below don't tell what is in the hand
	void Set(const Control& control, const glm::vec2& value, int source = Virtual);
	void Press(std::string_view control, int source = Virtual) { Set(Control(control), {1, 0}, source); }
	void Release(std::string_view control, int source = Virtual) { Set(Control(control), {0, 0}, source); }
	// A device is gone, with everything held on it.
	void ReleaseAll(int source);

	void MoveMouse(const glm::vec2& position);
	void TurnWheel(const glm::vec2& steps);
	// The key is any number that tells the fingers apart.
	void TouchBegan(int64_t key, const glm::vec2& position);
	void TouchMoved(int64_t key, const glm::vec2& position);
	void TouchEnded(int64_t key, const glm::vec2& position, bool cancelled = false);
	void Type(TextEntry entry);

	void BeginFrame() override;

private:
	friend class ActionMap;
	struct State {
		struct Part {
			int source;
			glm::vec2 value;
		};
		std::vector<Part> parts;
		glm::vec2 value{0};
	};
	struct Finger {
		int64_t key;
		int id;
		bool isOver = false;
		bool cancelled = false;
	};

	void Add(ActionMap& map);
	void Remove(ActionMap& map);
	void Later(std::function<void()> change) { changes_.push_back(std::move(change)); }
	struct Told {
		int control;
		glm::vec2 value;
		int source;
	};
	void Take(const Told& told);
	void NoteHand(const Control& control, const glm::vec2& value, int source);
	void Apply(int control, const glm::vec2& value, int source);
	Touch* FindTouch(int64_t key);
	void AgeTouches();

	std::vector<std::function<void()>> changes_;
	std::vector<State> states_;  // by the controls' numbers
	std::vector<Told> begun_;    // in this frame
	std::vector<Told> late_;     // for the next one
	std::vector<Ref<ActionMap>> maps_;
	Device inHand_ = Device::Keyboard;
	glm::vec2 mouse_{0};
	glm::vec2 wheel_{0};
	std::vector<Finger> fingers_;  // beside touches_
	std::vector<Touch> touches_;
	int touchFollowers_ = 0;
};

}  // namespace engine
