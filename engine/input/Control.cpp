/*
 * Gives each control path in use a small number that stands for it. The constructor looks among
 * the used paths first, then among all known ones, and appends a path at its first use; Path leads
 * back from the number. Numbers follow the order of first use, so they mean nothing in another
 * run.
 */
#include "engine/input/Control.h"

#include <SDL_keyboard.h>

#include <algorithm>
#include <set>
#include <stdexcept>
#include <vector>

#include "engine/base/Reflect.h"
#include "engine/input/Devices.h"

namespace engine {

namespace {

const std::set<std::string, std::less<>>& Known() {
	static const auto known = [] {
		std::set<std::string, std::less<>> paths{
			"<Mouse>/leftButton",    "<Mouse>/rightButton",    "<Mouse>/middleButton",     "<Mouse>/position",
			"<Mouse>/scroll",        "<Touchscreen>/press",    "<Gamepad>/leftStick",      "<Gamepad>/rightStick",
			"<Gamepad>/leftTrigger", "<Gamepad>/rightTrigger", "<Gamepad>/buttonSouth",    "<Gamepad>/buttonEast",
			"<Gamepad>/buttonWest",  "<Gamepad>/buttonNorth",  "<Gamepad>/leftShoulder",   "<Gamepad>/rightShoulder",
			"<Gamepad>/select",      "<Gamepad>/start",        "<Gamepad>/leftStickPress", "<Gamepad>/rightStickPress",
			"<Gamepad>/dpad/up",     "<Gamepad>/dpad/down",    "<Gamepad>/dpad/left",      "<Gamepad>/dpad/right",
		};
		for (int key = 0; key < SDL_NUM_SCANCODES; ++key) {
			// Scancodes without a name give an empty path and are left out.
			if (std::string path = Devices::KeyPath(key); !path.empty()) paths.insert(std::move(path));
		}
		return paths;
	}();
	return known;
}

// Those in use, so that the state of the controls is a plain array.
std::vector<std::string>& Used() {
	// May grow, but not be sorted or shortened: existing Controls hold indices into it.
	static std::vector<std::string> used;
	return used;
}

}  // namespace

Control::Control(std::string_view path) {
	auto& used = Used();
	auto place = std::ranges::find_if(used, [&](const std::string& known) { return SameWithoutCase(known, path); });
	if (place == used.end()) {
		const auto known =
			std::ranges::find_if(Known(), [&](const std::string& one) { return SameWithoutCase(one, path); });
		if (known == Known().end())
			throw std::invalid_argument("No device has a control \"" + std::string(path) + "\"");
		// Stored in the known spelling, not the caller's: "<gamepad>/START" becomes
		// "<Gamepad>/start", which On needs as it compares case.
		used.push_back(*known);
		place = std::prev(used.end());
	}
	number_ = static_cast<int>(place - used.begin());
}

Device Control::On() const {
	if (Path().starts_with("<Gamepad>")) return Device::Gamepad;
	return Path().starts_with("<Touchscreen>") ? Device::Touch : Device::Keyboard;
}

// The reference holds until a new path is appended, which may move the strings.
const std::string& Control::Path() const {
	return Used()[static_cast<std::size_t>(number_)];
}

}  // namespace engine
