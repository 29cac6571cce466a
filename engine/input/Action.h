#pragma once

#include <glm/glm.hpp>

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/input/Control.h"

namespace engine {

class Input;

// Something the player can do, whatever it is done with. Readers ask it each frame.
class Action {
public:
	enum class Kind {
		Button,  // what is held when its map is enabled counts only from the next press on
		Value    // holds at once whatever its controls say
	};

	Action(std::string name, const Json& description);
	Action(const Action&) = delete;
	Action& operator=(const Action&) = delete;

	const std::string& Name() const { return name_; }
	// What it is done with on a device; nothing where that takes several keys, or can't be done.
	std::optional<Control> ControlOn(Device device) const;
	// Of the control that is moved furthest; a button gives (1, 0).
	glm::vec2 Value() const { return value_; }
	bool IsPressed() const { return pressed_; }
	bool WasPressedThisFrame() const { return pressedNow_; }
	bool WasReleasedThisFrame() const { return releasedNow_; }
	// Pressed, or for a value: changed while away from zero.
	bool WasPerformedThisFrame() const { return performedNow_; }

	Event<Action&> Started;
	Event<Action&> Cancelled;

private:
	friend class ActionMap;
	struct Binding {
		std::vector<Control> controls;  // one, or four for up, down, left and right
		bool ignored = false;           // until it is let go
	};

	static Binding ReadBinding(const Json& json);
	static glm::vec2 Read(const Binding& binding, const Input& input);
	void Enable(const Input& input);
	void Disable();
	void BeginFrame() { pressedNow_ = releasedNow_ = performedNow_ = false; }
	void Update(const Input& input);
	void Set(const glm::vec2& value);

	std::string name_;
	Kind type_ = Kind::Button;
	bool normalised_ = false;
	std::vector<Binding> bindings_;

	glm::vec2 value_{0};
	bool pressed_ = false;
	bool pressedNow_ = false;
	bool releasedNow_ = false;
	bool performedNow_ = false;
};
BOOST_DESCRIBE_ENUM(Action::Kind, Button, Value)

}  // namespace engine
