#pragma once

#include <boost/describe.hpp>

#include <string>
#include <string_view>

namespace engine {

// What a player may have in hand; the mouse goes with the keyboard.
enum class Device { Keyboard, Gamepad, Touch };
BOOST_DESCRIBE_ENUM(Device, Keyboard, Gamepad, Touch)

// One thing that can be pressed or moved, by its path: "<Keyboard>/w", "<Gamepad>/leftStick", "<Mouse>/leftButton",
// "<Touchscreen>/press". Keys are named by their place on a US keyboard. All devices of a kind share their controls.
class Control {
public:
	// Throws std::invalid_argument when no device has it.
	explicit Control(std::string_view path);

	const std::string& Path() const;
	Device On() const;
	int Number() const { return number_; }

	friend bool operator==(const Control&, const Control&) = default;

private:
	int number_;
};

}  // namespace engine
