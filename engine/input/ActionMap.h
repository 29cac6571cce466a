#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/input/Action.h"

namespace engine {

// The actions of one situation, such as walking or driving. It gives nothing until it is enabled.
class ActionMap : public Referable {
public:
	ActionMap(std::string name, const Json& actions);
	ActionMap(const ActionMap&) = delete;
	ActionMap& operator=(const ActionMap&) = delete;
	~ActionMap() override;

	const std::string& Name() const { return name_; }
	void Enable();
	void Disable();
	bool IsEnabled() const;

	// Throws std::out_of_range when there is none of that name.
	Action& operator[](std::string_view action) const;

private:
	friend class Input;
	void BeginFrame();
	void Update(const Input& input);

	std::string name_;
	std::vector<std::unique_ptr<Action>> actions_;
	Ref<Input> input_;  // while enabled
};

// All maps of a file "GameInput.input.json":
//   { "Player": { "Movement": { "type": "Value", "processors": "NormalizeVector2", "bindings": [
//       { "up": "<Keyboard>/w", "down": "<Keyboard>/s", "left": "<Keyboard>/a", "right": "<Keyboard>/d" },
//       "<Gamepad>/leftStick" ] } } }
class ActionMaps {
public:
	// Throws JsonError for what isn't as above.
	explicit ActionMaps(const Json& json);
	static ActionMaps Load(std::string_view address);

	ActionMap& operator[](std::string_view map) const;
	const std::vector<std::unique_ptr<ActionMap>>& All() const { return maps_; }
	void Enable();
	void Disable();

private:
	std::vector<std::unique_ptr<ActionMap>> maps_;
};

}  // namespace engine
